using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays the clips "Show" and "Hide" of an animator on a panel's root, which some templates have beside their tweens.
/// </summary>
internal sealed class PanelAnimator(Animator animator)
{
    /// <summary>Puts the clip to its beginning at once and plays it from the next step of the tweens on.</summary>
    public void Play(string clip, Action ended)
    {
        animator.Reset(clip);
        new Sequence().AppendCallback(() =>
        {
            animator.Play(clip, ended);
            animator.Enabled = true;
        }).SetClock(TweenClock.Real).SetOwner(animator);
    }
}
