using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays the clips "Show" and "Hide" of the animator that some panel templates have in addition to their tweens.
/// </summary>
internal sealed class PanelAnimator(Animator animator)
{
    /// <summary>Resets the object to the first frame of the clip and starts playing in the next tween update.</summary>
    public void Play(string clip, Action onEnd)
    {
        animator.Reset(clip);
        new Sequence().AppendCallback(() =>
        {
            animator.Play(clip, onEnd);
            animator.Enabled = true;
        }).SetClock(TweenClock.Real).SetOwner(animator);
    }
}
