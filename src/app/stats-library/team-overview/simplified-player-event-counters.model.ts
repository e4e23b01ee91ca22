/** What one player did in one time bucket of the game. */
export class SimplifiedPlayerEventCounters {
  constructor(
    public shotBlocked = 0,
    public lostBallProvoke = 0,
    public goalKeeperNoGoal = 0,
    public save = 0,
    public recievedGoal = 0,
    public min2Suspensions = 0,
    public assist = 0,
    public goal = 0,
    public failedShot = 0,
    public meters7FailedShot = 0,
    public meters7Goal = 0,
    public lostBalls = 0,
    public meters7GkSaves = 0,
  ) {}
}
