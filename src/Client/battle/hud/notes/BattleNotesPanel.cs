using FleetEngine;

namespace FleetClient;

/// <summary>
/// List of notes about battle events, the newest at the bottom. At most three are visible. Notes are queued and appear one
/// at a time, at least 0.6 s of real time apart.
/// </summary>
public sealed class BattleNotesPanel
{
    private const float MinNoteInterval = 0.6f;
    private const float RowHeight = 55f;

    /// <summary>Visible notes, the oldest first.</summary>
    private readonly List<BaseBattleNotes> visibleNotes = [];
    private readonly Queue<(BattleNoteTypeEnum Type, string Text)> queuedNotes = new();
    private readonly NotesPoolManager poolManager;

    /// <summary>Earliest time at which the next note may be shown.</summary>
    private double nextNoteTime;

    public BattleNotesPanel(UiRect? rootRTrans)
    {
        poolManager = new NotesPoolManager(rootRTrans?.GetComponent<UIReference>());
        AddOrRemoveListeners(isAdd: true);
    }

    public void Update() => PlayNotes();

    public void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        visibleNotes.ForEach(poolManager.Release);
        visibleNotes.Clear();
        queuedNotes.Clear();
        poolManager.Destroy();
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.NoteAdded.Listen(OnAddNotes, isAdd);
        HUDEvents.NoteEnded.Listen(OnChangeFinish, isAdd);
    }

    private void OnAddNotes(BattleNoteTypeEnum noteType, string text)
    {
        queuedNotes.Enqueue((noteType, text));
        PlayNotes();
    }

    private void PlayNotes()
    {
        if (Clock.RealNow < nextNoteTime || !queuedNotes.TryDequeue(out var nextNote)
            || poolManager.Get(nextNote.Type) is not { } note)
        {
            return;
        }

        note.Init(nextNote.Text);
        note.RootGO?.Name = visibleNotes.Count.ToString();
        note.BeginPlayShow();
        if (visibleNotes is [var oldest, _, _, ..])
        {
            oldest.Finish = true;
        }

        SetListPosition1();
        visibleNotes.Add(note);
        nextNoteTime = Clock.RealNow + MinNoteInterval;
    }

    /// <summary>Moves all notes up one row to make room for a new one.</summary>
    private void SetListPosition1()
    {
        for (var i = 0; i < visibleNotes.Count; i++)
        {
            visibleNotes[i].MoveTween((visibleNotes.Count - i) * RowHeight);
        }
    }

    private void OnChangeFinish(bool isFinish, BaseBattleNotes battleNotes)
    {
        if (isFinish && visibleNotes.Remove(battleNotes))
        {
            battleNotes.OtherRealse();
            poolManager.Release(battleNotes);
        }
    }
}
