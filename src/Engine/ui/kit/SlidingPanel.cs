using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Lets a panel slide and fade in whenever it is switched on, and out before <see cref="Hide"/> switches it off.
/// </summary>
[Authored]
public sealed class SlidingPanel : Component
{
    private Vector2 home;
    private float share = 1f;
    private bool isHiding;

    /// <summary>Where it comes from, in units from its place.</summary>
    public Vector2 From { get; set; } = new(0f, -40f);

    public float Seconds { get; set; } = UiTheme.PanelSeconds;

    public void Show()
    {
        isHiding = false;
        Owner.Active = true;
        Play(1f, null);
    }

    /// <summary>Switches the panel off once it is gone.</summary>
    public void Hide()
    {
        if (Owner.ActiveInHierarchy && !isHiding)
        {
            isHiding = true;
            Play(0f, () => Owner.Active = false);
        }
    }

    protected override void OnCreated() => home = UiRect.Of(this).AnchoredPosition;

    protected override void OnEnabled()
    {
        isHiding = false;
        Put(0f);
        Play(1f, null);
    }

    protected override void OnDisabled()
    {
        Tweens.Kill(this);
        Put(1f);
    }

    private void Play(float to, Action? completed)
    {
        Tweens.Kill(this);
        Tweens.FromTo(share, to, Seconds, Put)
            .SetEase(to > 0f ? Ease.OutCubic : Ease.InCubic).SetClock(TweenClock.Real).SetId(this).SetOwner(this)
            .OnComplete(completed);
    }

    private void Put(float value)
    {
        share = value;
        UiRect.Of(this).AnchoredPosition = home + From * (1f - share);
        Owner.GetOrAddComponent<CanvasGroup>().Alpha = share;
    }
}
