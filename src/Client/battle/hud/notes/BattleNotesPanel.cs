using FleetEngine;

namespace FleetClient;

/// <summary>
/// List of notes about battle events, the newest at the bottom. At most three are visible. Notes are queued and appear one
/// at a time, at least 0.6 s of real time apart.
/// </summary>
public sealed class BattleNotesPanel
{
    private const float PlayCD = 0.6f;
    private const float RowHeight = 55f;

    /// <summary>Visible notes, the oldest first.</summary>
    private readonly List<BaseBattleNotes> notesCompList = [];
    private readonly Queue<(BattleNoteTypeEnum Type, string Text)> waitNotes = new();
    private readonly NotesPoolManager poolManager;

    /// <summary>Earliest time at which the next note may be shown.</summary>
    private double endTime;

    public BattleNotesPanel(UiRect? rootRTrans)
    {
        poolManager = new NotesPoolManager(rootRTrans?.GetComponent<UIReference>());
        Listen(isAdd: true);
    }

    public void Update() => PlayNotes();

    public void Destroy()
    {
        Listen(isAdd: false);
        notesCompList.ForEach(poolManager.Release);
        notesCompList.Clear();
        waitNotes.Clear();
        poolManager.Destroy();
    }

    private void Listen(bool isAdd)
    {
        BattleEvents.Note.Listen(OnAddNotes, isAdd);
        HUDEvents.NoteEnded.Listen(OnChangeFinish, isAdd);
    }

    private void OnAddNotes(BattleNoteTypeEnum noteEnum, string changeValue)
    {
        waitNotes.Enqueue((noteEnum, changeValue));
        PlayNotes();
    }

    private void PlayNotes()
    {
        if (Clock.RealNow < endTime || !waitNotes.TryDequeue(out var next) || poolManager.Get(next.Type) is not { } note)
        {
            return;
        }

        note.Init(next.Text);
        note.RootGO?.Name = notesCompList.Count.ToString();
        note.BeginPlayShow();
        if (notesCompList is [var oldest, _, _, ..])
        {
            oldest.Finish = true;
        }

        SetListPosition1();
        notesCompList.Add(note);
        endTime = Clock.RealNow + PlayCD;
    }

    /// <summary>Moves all notes up one row to make room for a new one.</summary>
    private void SetListPosition1()
    {
        for (var i = 0; i < notesCompList.Count; i++)
        {
            notesCompList[i].MoveTween((notesCompList.Count - i) * RowHeight);
        }
    }

    private void OnChangeFinish(bool isFinish, BaseBattleNotes battleNotes)
    {
        if (isFinish && notesCompList.Remove(battleNotes))
        {
            battleNotes.OtherRealse();
            poolManager.Release(battleNotes);
        }
    }
}
