using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// A line at the edge of the screen that tells what has happened: it slides in, stands for a while and fades. Kept in the
/// pool of its kind and used again.
/// </summary>
public abstract class BaseBattleNotes : IPooledView
{
    private const float ShowDelay = 0.3f;
    private const float ShowTime = 0.3f;
    private const float StandTime = 3f;
    private const float HideTime = 1f;
    private const float MoveTime = 0.3f;

    private CanvasGroup? canvasGroup;
    private TextCus? notiesText;
    private Tween? showing;
    private Tween? moving;

    /// <summary>How high the row is that it comes from, and the one that it moves to.</summary>
    private (float From, float To) rows;

    public abstract BattleNoteTypeEnum NoteType { get; }

    /// <summary>It is to go. Announced with every change.</summary>
    public bool Finish
    {
        get;
        set
        {
            field = value;
            HUDEvents.NoteEnded.Raise(value, this);
        }
    }

    public SceneObject? RootGO
    {
        get;
        set
        {
            field = value;
            if (value is not null)
            {
                (RootTs, canvasGroup) = (UiRect.Of(value), value.GetComponent<CanvasGroup>());
                notiesText = value.GetComponent<UIReference>().Need<TextCus>("BattleMsgText");
            }
        }
    }

    public UiRect? RootTs { get; private set; }

    /// <summary>Makes room for the text, and waits out of sight one width beside its row.</summary>
    public virtual void Init(string? textValue)
    {
        Finish = false;
        if (RootTs is not { } root || notiesText is not { } text)
        {
            return;
        }

        text.text = textValue;
        var width = text.PreferredWidth + GetAddGapValue();
        root.SetWidth(width);
        text.UiRect.AnchoredPosition = text.UiRect.AnchoredPosition with { Y = 0 };
        root.AnchoredPosition = new Vector2(width, 0);
        canvasGroup?.Alpha = 0;
    }

    /// <summary>How much wider than its text it is, in units of the HUD.</summary>
    public virtual float GetAddGapValue() => 30f;

    public void BeginPlayShow()
    {
        RootGO?.Active = true;
        if (RootTs is { } root && canvasGroup is { } group)
        {
            showing ??= new Sequence().AppendInterval(ShowDelay)
                .Append(group.FadeTo(1f, ShowTime).SetEase(Ease.InCubic)).Join(root.AnchorMoveXTo(0f, ShowTime))
                .AppendInterval(StandTime).Append(group.FadeTo(0f, HideTime).SetEase(Ease.OutSine))
                .OnComplete(() => Finish = true).Keep();
            showing.Replay();
        }
    }

    /// <summary>Moves to another row.</summary>
    public void MoveTween(float posY)
    {
        if (RootTs is { } root)
        {
            rows = (root.AnchoredPosition.Y, posY);
            moving ??= Tweens.FromTo(0f, 1f, MoveTime, share => root.AnchoredPosition = root.AnchoredPosition with
            {
                Y = float.Lerp(rows.From, rows.To, share),
            }).SetOwner(root).Keep();
            moving.Replay();
        }
    }

    /// <summary>Ends what it does, so that it can be used again.</summary>
    public void OtherRealse()
    {
        showing?.Pause();
        moving?.Pause();
        Finish = false;
    }

    public virtual void Destroy()
    {
        OtherRealse();
        showing?.Kill();
        moving?.Kill();
        EngineObject.Destroy(RootGO);
        RootGO = null;
    }
}
