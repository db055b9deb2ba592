/*
 * Keeps one pool per note class and moves notes between two parents: Get puts a note under
 * GridList, Release puts it back under BaseItem. Get chooses by enum value but Release by runtime
 * class, so a new kind of note needs a pool, a template and a branch in both.
 */
using FleetEngine;

namespace FleetClient;

public sealed class NotesPoolManager
{
    private readonly BattleNotesPool<DefeatNotes> commonPool;
    private readonly BattleNotesPool<NewEnemyNotes> newEnemyPool;
    private readonly BattleNotesPool<SupportNotes> supportPool;
    private readonly Transform gridPanel;
    private readonly Transform poolRootTran;

    public NotesPoolManager(UIReference? uiref)
    {
        gridPanel = uiref.Find<UiRect>("GridList")!.Transform;
        poolRootTran = uiref!.Transform.Find("BaseItem")!;
        commonPool = new(GetTemplate("DefeatNoteItem"));
        newEnemyPool = new(GetTemplate("NewEnemyNoteItem"));
        supportPool = new(GetTemplate("SupportNoteItem"));

        SceneObject GetTemplate(string name) => uiref.Find<UIReference>(name)!.Owner;
    }

    /// <summary>Takes a note of this type from its pool. Null for an unknown type.</summary>
    public BaseBattleNotes? Get(BattleNoteTypeEnum typeEnum)
    {
        BaseBattleNotes? note = typeEnum switch
        {
            BattleNoteTypeEnum.Defeat => commonPool.Get(),
            BattleNoteTypeEnum.NewEnemy => newEnemyPool.Get(),
            BattleNoteTypeEnum.Support => supportPool.Get(),
            _ => null,
        };
        // Reparents on every Get, because Release has left a reused note under the pool root.
        note?.RootGO?.Transform.SetParentAndReset(gridPanel);
        return note;
    }

    public void Release(BaseBattleNotes baseNotes)
    {
        switch (baseNotes)
        {
            case DefeatNotes defeat:
                commonPool.Release(defeat);
                break;
            case NewEnemyNotes enemy:
                newEnemyPool.Release(enemy);
                break;
            case SupportNotes support:
                supportPool.Release(support);
                break;
        }

        baseNotes.RootGO?.Transform.SetParentAndReset(poolRootTran);
    }

    /// <summary>
    /// BattleNotesPanel releases its visible notes before it calls this, so they are back in their
    /// pools by then.
    /// </summary>
    public void Destroy()
    {
        commonPool.Destroy();
        newEnemyPool.Destroy();
        supportPool.Destroy();
    }
}
