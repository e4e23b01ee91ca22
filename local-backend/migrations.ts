/** Run in order, each once. Never change one that has been released: add another. */
export const migrations = [
  `
  CREATE TABLE setting (name TEXT PRIMARY KEY, value TEXT NOT NULL);

  CREATE TABLE user (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    email TEXT NOT NULL UNIQUE COLLATE NOCASE,
    firstName TEXT NOT NULL DEFAULT '',
    lastName TEXT NOT NULL DEFAULT '',
    street TEXT NOT NULL DEFAULT '',
    city TEXT NOT NULL DEFAULT '',
    postalCode TEXT NOT NULL DEFAULT '',
    country TEXT NOT NULL DEFAULT '',
    lang TEXT NOT NULL DEFAULT 'en',
    imageUrl TEXT,
    receiveNewsletter BOOLEAN NOT NULL DEFAULT 0,
    endGameNotifications BOOLEAN NOT NULL DEFAULT 0,
    swapFieldHalftime BOOLEAN NOT NULL DEFAULT 0,
    passwordHash TEXT NOT NULL,
    validated BOOLEAN NOT NULL DEFAULT 0,
    blocked BOOLEAN NOT NULL DEFAULT 0,
    superAdmin BOOLEAN NOT NULL DEFAULT 0
  );

  CREATE TABLE refresher (
    hash TEXT PRIMARY KEY,
    userId INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
    impersonated BOOLEAN NOT NULL,
    expiresAt INTEGER NOT NULL
  );

  CREATE TABLE mailCode (
    hash TEXT PRIMARY KEY,
    userId INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
    purpose TEXT NOT NULL,
    createdAt INTEGER NOT NULL
  );

  CREATE TABLE account (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    administratorId INTEGER NOT NULL,
    name TEXT NOT NULL,
    xpsReminder BOOLEAN NOT NULL DEFAULT 0,
    asobalRemainder BOOLEAN NOT NULL DEFAULT 0
  );

  CREATE TABLE accountEquipo (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    accountId INTEGER NOT NULL REFERENCES account,
    name TEXT NOT NULL,
    deleted BOOLEAN NOT NULL DEFAULT 0,
    gameSystemEnabled BOOLEAN NOT NULL DEFAULT 0,
    xpsToken TEXT
  );

  CREATE TABLE member (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    accountEquipoId INTEGER NOT NULL REFERENCES accountEquipo,
    userEmail TEXT NOT NULL COLLATE NOCASE,
    grants JSON TEXT NOT NULL,
    UNIQUE (accountEquipoId, userEmail)
  );
  CREATE INDEX memberByEmail ON member (userEmail);

  CREATE TABLE season (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    accountEquipoId INTEGER NOT NULL REFERENCES accountEquipo,
    seasonName TEXT NOT NULL,
    deleted BOOLEAN NOT NULL DEFAULT 0,
    isCurrent BOOLEAN NOT NULL DEFAULT 0
  );

  CREATE TABLE gameFolder (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    accountEquipoId INTEGER NOT NULL REFERENCES accountEquipo,
    seasonId INTEGER NOT NULL REFERENCES season,
    gameFolderName TEXT NOT NULL,
    deleted BOOLEAN NOT NULL DEFAULT 0
  );

  CREATE TABLE team (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    accountEquipoId INTEGER NOT NULL REFERENCES accountEquipo,
    name TEXT NOT NULL,
    country TEXT NOT NULL DEFAULT '',
    division TEXT NOT NULL DEFAULT '',
    gender TEXT NOT NULL DEFAULT '',
    shieldUrl TEXT,
    primaryColor TEXT NOT NULL DEFAULT '',
    secondaryColor TEXT NOT NULL DEFAULT '',
    deleted BOOLEAN NOT NULL DEFAULT 0
  );

  CREATE TABLE player (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    teamId INTEGER NOT NULL REFERENCES team,
    slot INTEGER NOT NULL,
    backNumber INTEGER NOT NULL DEFAULT 0,
    name TEXT NOT NULL DEFAULT '',
    position TEXT NOT NULL DEFAULT '',
    status TEXT NOT NULL DEFAULT '',
    imageUrl TEXT,
    deleted BOOLEAN NOT NULL DEFAULT 0
  );
  CREATE INDEX playerByTeam ON player (teamId, slot);

  CREATE TABLE gameSystemCategory (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    accountEquipoId INTEGER NOT NULL REFERENCES accountEquipo,
    categoryName TEXT NOT NULL,
    colorCode TEXT NOT NULL
  );

  CREATE TABLE gameSystem (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    categoryId INTEGER NOT NULL REFERENCES gameSystemCategory ON DELETE CASCADE,
    actionName TEXT NOT NULL,
    actionDisplayName TEXT NOT NULL,
    applyToCompleteMode BOOLEAN NOT NULL DEFAULT 0,
    applyToLiteMode BOOLEAN NOT NULL DEFAULT 0
  );
  `,
  `
  CREATE TABLE game (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    accessHash TEXT NOT NULL,
    accountEquipoId INTEGER NOT NULL REFERENCES accountEquipo,
    seasonId INTEGER NOT NULL REFERENCES season,
    folderId INTEGER REFERENCES gameFolder,
    date TEXT NOT NULL,
    home TEXT NOT NULL,
    visitor TEXT NOT NULL,
    homeId INTEGER NOT NULL REFERENCES team,
    visitorId INTEGER NOT NULL REFERENCES team,
    goalsHome INTEGER NOT NULL DEFAULT 0,
    goalsVisitor INTEGER NOT NULL DEFAULT 0,
    gameType TEXT NOT NULL,
    gameMode TEXT NOT NULL,
    gameStatus TEXT NOT NULL,
    firstHalfEnded BOOLEAN NOT NULL DEFAULT 0,
    secondHalfEnded BOOLEAN NOT NULL DEFAULT 0,
    gameEnded BOOLEAN NOT NULL DEFAULT 0,
    gameModelSnapshot TEXT NOT NULL DEFAULT '',
    versionNumber TEXT NOT NULL DEFAULT '',
    trackers JSON TEXT NOT NULL DEFAULT '[]',
    trackedBy INTEGER NOT NULL,
    videoUrl TEXT,
    hostedVideoUrl TEXT,
    videoStatus TEXT GENERATED ALWAYS AS (iif(hostedVideoUrl IS NULL, 'absent', 'ready')),
    deleted BOOLEAN NOT NULL DEFAULT 0
  );
  CREATE INDEX gameBySeason ON game (seasonId, date);

  CREATE TABLE playByPlay (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    gameId INTEGER NOT NULL REFERENCES game,
    orderId INTEGER NOT NULL,
    event TEXT NOT NULL,
    timestamp TEXT,
    halftime TEXT,
    secondsSinceStartOfGame INTEGER,
    secondsSinceHalftime INTEGER,
    minutesSinceHalftime INTEGER,
    teamMarker TEXT NOT NULL,
    teamId INTEGER,
    teamName TEXT,
    possessions INTEGER,
    possessionId INTEGER,
    phase TEXT,
    offensePlayer INTEGER,
    defensePlayer INTEGER,
    assistantPlayer INTEGER,
    offense TEXT,
    defense TEXT,
    offenseSystem TEXT,
    defenseSystem TEXT,
    executionPosition TEXT,
    shotLocation TEXT,
    important BOOLEAN NOT NULL DEFAULT 0,
    gameSystem TEXT,
    videoTimestamp REAL,
    eventDuration REAL,
    videoUrl TEXT,
    isCutByHand BOOLEAN NOT NULL DEFAULT 0,
    UNIQUE (gameId, orderId)
  );

  CREATE TABLE playTime (
    gameId INTEGER NOT NULL REFERENCES game,
    orderId INTEGER NOT NULL,
    event TEXT NOT NULL,
    playerId INTEGER NOT NULL,
    timestamp TEXT,
    halftime TEXT,
    secondsSinceStartOfGame INTEGER,
    secondsSinceHalftime INTEGER,
    minutesSinceHalftime INTEGER,
    PRIMARY KEY (gameId, orderId)
  );

  CREATE TABLE gameStatistics (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    gameId INTEGER NOT NULL REFERENCES game,
    kind TEXT NOT NULL CHECK (kind IN ('player', 'team', 'lineup')),
    teamId INTEGER,
    playerId INTEGER,
    figures JSON TEXT NOT NULL
  );
  CREATE INDEX gameStatisticsByGame ON gameStatistics (gameId, kind);

  CREATE TABLE storedFile (
    name TEXT PRIMARY KEY,
    type TEXT,
    size INTEGER,
    etag TEXT,
    openUntil INTEGER,
    takesOne BOOLEAN NOT NULL DEFAULT 0
  );

  CREATE TABLE videoUpload (
    id TEXT PRIMARY KEY,
    gameId INTEGER NOT NULL REFERENCES game,
    size INTEGER NOT NULL,
    confirmed BOOLEAN NOT NULL DEFAULT 0
  );

  CREATE TABLE videoPart (
    uploadId TEXT NOT NULL REFERENCES videoUpload,
    partNumber INTEGER NOT NULL,
    fileName TEXT NOT NULL REFERENCES storedFile,
    PRIMARY KEY (uploadId, partNumber)
  );
  `,
  `
  CREATE TABLE myTeamFolder (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    accountEquipoId INTEGER NOT NULL REFERENCES accountEquipo,
    parentId INTEGER REFERENCES myTeamFolder ON DELETE CASCADE,
    name TEXT NOT NULL
  );
  CREATE INDEX myTeamFolderByParent ON myTeamFolder (parentId);

  CREATE TABLE myTeamFile (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    folderId INTEGER NOT NULL REFERENCES myTeamFolder ON DELETE CASCADE,
    name TEXT NOT NULL,
    type TEXT NOT NULL,
    fileName TEXT,
    pbpId INTEGER,
    videoDateTime TEXT,
    eventPosition TEXT
  );
  CREATE INDEX myTeamFileByFolder ON myTeamFile (folderId);

  CREATE TABLE myTeamPlayer (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    accountEquipoId INTEGER NOT NULL REFERENCES accountEquipo,
    firstName TEXT NOT NULL,
    lastName TEXT NOT NULL,
    email TEXT NOT NULL,
    position TEXT NOT NULL,
    dateOfBirth TEXT,
    imageUrl TEXT
  );

  CREATE TABLE myTeamAccess (
    folderId INTEGER NOT NULL REFERENCES myTeamFolder ON DELETE CASCADE,
    playerId INTEGER NOT NULL REFERENCES myTeamPlayer ON DELETE CASCADE,
    PRIMARY KEY (folderId, playerId)
  );
  `,
  // A player may have no number: until now he got 0, the mark of the coaching staff.
  `
  ALTER TABLE player ADD COLUMN number INTEGER;
  UPDATE player SET number = iif(
    backNumber = 0 AND position IN ('gk', 'lw', 'lb', 'cb', 'rb', 'rw', 'lp'), NULL, backNumber
  );
  ALTER TABLE player DROP COLUMN backNumber;
  ALTER TABLE player RENAME COLUMN number TO backNumber;
  `,
  // Impersonations belong to the super-admin now. Of the former ones nobody knows whose they are.
  `DELETE FROM refresher WHERE impersonated;`,
  // Opens the statistics of a team account to embedded dashboards.
  `
  ALTER TABLE accountEquipo ADD COLUMN embedToken TEXT;
  UPDATE accountEquipo SET embedToken = lower(hex(randomblob(16)));
  CREATE TRIGGER newEmbedToken AFTER INSERT ON accountEquipo BEGIN
    UPDATE accountEquipo SET embedToken = lower(hex(randomblob(16))) WHERE id = new.id;
  END;
  `,
  // Clips are parts of a video, cut when first asked for.
  `
  ALTER TABLE game ADD COLUMN videoSeconds REAL;
  CREATE TABLE clip (
    fileName TEXT PRIMARY KEY REFERENCES storedFile ON DELETE CASCADE,
    video TEXT NOT NULL,
    "from" REAL NOT NULL,
    "to" REAL NOT NULL
  );

  CREATE TABLE watchlistFolder (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    userId INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
    accountEquipoId INTEGER NOT NULL REFERENCES accountEquipo,
    name TEXT NOT NULL,
    deleted BOOLEAN NOT NULL DEFAULT 0
  );
  CREATE TABLE watchlist (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    folderId INTEGER NOT NULL REFERENCES watchlistFolder ON DELETE CASCADE,
    name TEXT NOT NULL,
    gamesIds TEXT NOT NULL,
    teamId INTEGER NOT NULL,
    playerId INTEGER,
    deleted BOOLEAN NOT NULL DEFAULT 0
  );
  CREATE INDEX watchlistByFolder ON watchlist (folderId);

  CREATE TABLE scoutingPlaylist (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    userId INTEGER NOT NULL REFERENCES user ON DELETE CASCADE,
    accountEquipoId INTEGER NOT NULL REFERENCES accountEquipo,
    name TEXT NOT NULL,
    deleted BOOLEAN NOT NULL DEFAULT 0
  );
  CREATE TABLE playlistVideo (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    folderId INTEGER NOT NULL REFERENCES scoutingPlaylist ON DELETE CASCADE,
    pbpId INTEGER NOT NULL,
    info TEXT NOT NULL,
    deleted BOOLEAN NOT NULL DEFAULT 0,
    UNIQUE (folderId, pbpId)
  );
  `,
  // Until now, an imported player with the number 0 got the mark of the coaching staff.
  `UPDATE player SET backNumber = NULL WHERE backNumber = 0 AND position IN ('gk', 'lw', 'lb', 'cb', 'rb', 'rw', 'lp');`,
];
