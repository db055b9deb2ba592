using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Short note at the edge of the screen about a battle event. Slides in, stays for 3 s and fades out. Pooled.
/// </summary>
public abstract class BaseBattleNotes : IPooledView
{
    private const float ShowDelay = 0.3f;
    private const float ShowTime = 0.3f;
    private const float VisibleTime = 3f;
    private const float HideTime = 1f;
    private const float MoveTime = 0.3f;

    private CanvasGroup? canvasGroup;
    private TextCus? notiesText;
    private Tween? showTween;
    private Tween? moveTween;

    /// <summary>Start and end height of the movement to another row.</summary>
    private (float From, float To) moveRange;

    public abstract BattleNoteTypeEnum NoteType { get; }

    /// <summary>True once the note has faded out. Every change raises <see cref="HUDEvents.NoteEnded"/>.</summary>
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
                notiesText = value.GetComponent<UIReference>().Find<TextCus>("BattleMsgText");
            }
        }
    }

    public UiRect? RootTs { get; private set; }

    /// <summary>Sets the text, fits the width to it and places the note one width beside its row, off screen.</summary>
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

    /// <summary>Width added to that of the text, in HUD units.</summary>
    public virtual float GetAddGapValue() => 30f;

    public void BeginPlayShow()
    {
        RootGO?.Active = true;
        if (RootTs is { } root && canvasGroup is { } group)
        {
            showTween ??= new Sequence().AppendInterval(ShowDelay)
                .Append(group.FadeTo(1f, ShowTime).SetEase(Ease.InCubic)).Join(root.AnchorMoveXTo(0f, ShowTime))
                .AppendInterval(VisibleTime).Append(group.FadeTo(0f, HideTime).SetEase(Ease.OutSine))
                .OnComplete(() => Finish = true).Keep();
            showTween.Replay();
        }
    }

    /// <summary>Moves the note smoothly to another row.</summary>
    public void MoveTween(float posY)
    {
        if (RootTs is { } root)
        {
            moveRange = (root.AnchoredPosition.Y, posY);
            moveTween ??= Tweens.FromTo(0f, 1f, MoveTime, fraction => root.AnchoredPosition = root.AnchoredPosition with
            {
                Y = float.Lerp(moveRange.From, moveRange.To, fraction),
            }).SetOwner(root).Keep();
            moveTween.Replay();
        }
    }

    /// <summary>Stops all animations before the note returns to its pool.</summary>
    public void OtherRealse()
    {
        showTween?.Pause();
        moveTween?.Pause();
        Finish = false;
    }

    public virtual void Destroy()
    {
        OtherRealse();
        showTween?.Kill();
        moveTween?.Kill();
        EngineObject.Destroy(RootGO);
        RootGO = null;
    }
}
