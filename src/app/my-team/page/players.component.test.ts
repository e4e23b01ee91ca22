/*
 * Checks how PlayersComponent reconciles its own state with new accounts and folders. Two subjects
 * stand for the services' streams, and the tests push values into them in the order in which they
 * could arrive. A subclass opens the protected members to the tests, and the component is built
 * without rendering its template.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import type { AccountEquipo } from '../../api/model/account.model';
import type { MyTeamFolderDto } from '../../api/model/my-team.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { PlayersService } from '../players.service';
import { PlayersComponent } from './players.component';

const folder = (id: number, ...children: MyTeamFolderDto[]): MyTeamFolderDto => ({
  id,
  name: `Folder ${id}`,
  children,
});
/**
 * A function, so that each emission brings new objects, as a fresh read would. Folder 1 holds 2,
 * which holds 4; folder 3 stands beside 1.
 */
const makeFolders = () => [folder(1, folder(2, folder(4))), folder(3)];
const account = (id: number, ...grants: string[]) => ({ id, grants }) as AccountEquipo;

describe('PlayersComponent', () => {
  const selectedAccountEquipo$ = new BehaviorSubject<AccountEquipo | null>(null);
  const myTeamFolders$ = new BehaviorSubject<MyTeamFolderDto[]>([]);

  /** The page without its parts: they have tests of their own. */
  class Page extends PlayersComponent {
    get unfolded(): number[] {
      // Walks the tree depth first and lists a folder even when its parent is folded.
      const idsOf = (folders: MyTeamFolderDto[]): number[] =>
        folders.flatMap(({ id, expanded, children = [] }) => [...(expanded ? [id] : []), ...idsOf(children)]);
      return idsOf(this.folders);
    }

    get state(): [folders: number, selected?: number] {
      return [this.folders.length, this.selectedFolder?.id];
    }

    unfold(...ids: number[]): void {
      for (const id of ids) this.onFolderExpanded(id);
    }

    /**
     * Passes a separate object without children: the component has to find the folder again by its
     * id.
     */
    select(id: number): void {
      this.onFolderSelect(folder(id));
    }
  }

  function open(): Page {
    // Both subjects are set before the page is built, which clears what an earlier test left and
    // gives the constructor its first values.
    selectedAccountEquipo$.next(account(1, 'manage_my_team'));
    myTeamFolders$.next(makeFolders());
    // The reads do nothing, so folders change only when a test emits them.
    const read = async () => undefined;
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        {
          provide: CoreService,
          useValue: fakeCore({
            accountEquipoService: { accountEquipos$: new BehaviorSubject([]), selectedAccountEquipo$ },
          }),
        },
        {
          provide: PlayersService,
          useValue: {
            myTeamFolders$,
            getMyTeamFilesByFolderId: read,
            getMyTeamFoldersData: read,
            getMyTeamPlayersData: read,
          },
        },
      ],
    });
    // The injection context is what inject and takeUntilDestroyed need when the class is created
    // with new.
    return TestBed.runInInjectionContext(() => new Page());
  }

  it('keeps what is unfolded and selected when the folders are read again', () => {
    const page = open();
    page.unfold(1, 4);
    page.select(2);
    // The same account id as before, so nothing may be forgotten.
    selectedAccountEquipo$.next(account(1, 'manage_my_team'));
    myTeamFolders$.next(makeFolders());
    expect([page.unfolded, page.state]).toEqual([
      [1, 4],
      [2, 2],
    ]);
    // Folder 2 went with its parent 1, so the selection ends.
    myTeamFolders$.next([folder(3)]);
    expect(page.state).toEqual([1, undefined]);
  });

  it('forgets both with the team account, and shows no folders once the grant is gone', () => {
    const page = open();
    page.unfold(1);
    page.select(2);
    selectedAccountEquipo$.next(account(1, 'create_game'));
    expect(page.state[0]).toBe(0);
    // Another id clears both; otherwise folder 1 would come back unfolded with the next folders.
    selectedAccountEquipo$.next(account(2, 'manage_my_team'));
    myTeamFolders$.next(makeFolders());
    expect([page.unfolded, page.state]).toEqual([[], [2, undefined]]);
  });
});
