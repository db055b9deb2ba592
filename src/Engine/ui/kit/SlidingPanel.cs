using System.Numerics;

namespace FleetEngine;

/// <summary>Animates a panel: slides and fades in when activated, and out when <see cref="Hide"/> is called.</summary>
[Authored]
public sealed class SlidingPanel : Component
{
    private Vector2 visiblePosition;
    private float visibleFraction = 1f;
    private bool isHiding;

    /// <summary>Start of the animation, relative to the panel's final position.</summary>
    public Vector2 From { get; set; } = new(0f, -40f);

    public float Seconds { get; set; } = UiTheme.PanelSeconds;

    public void Show()
    {
        isHiding = false;
        Owner.Active = true;
        Play(1f, null);
    }

    /// <summary>Plays the closing animation and then deactivates the panel.</summary>
    public void Hide()
    {
        if (Owner.ActiveInHierarchy && !isHiding)
        {
            isHiding = true;
            Play(0f, () => Owner.Active = false);
        }
    }

    protected override void OnCreated() => visiblePosition = UiRect.Of(this).AnchoredPosition;

    protected override void OnEnabled()
    {
        isHiding = false;
        SetVisibleFraction(0f);
        Play(1f, null);
    }

    protected override void OnDisabled()
    {
        Tweens.Kill(this);
        SetVisibleFraction(1f);
    }

    private void Play(float targetFraction, Action? onComplete)
    {
        Tweens.Kill(this);
        Tweens.FromTo(visibleFraction, targetFraction, Seconds, SetVisibleFraction)
            .SetEase(targetFraction > 0f ? Ease.OutCubic : Ease.InCubic).SetClock(TweenClock.Real).SetId(this).SetOwner(this)
            .OnComplete(onComplete);
    }

    private void SetVisibleFraction(float value)
    {
        visibleFraction = value;
        UiRect.Of(this).AnchoredPosition = visiblePosition + From * (1f - visibleFraction);
        Owner.GetOrAddComponent<CanvasGroup>().Alpha = visibleFraction;
    }
}
