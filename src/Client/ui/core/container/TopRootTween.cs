namespace FleetClient;

/// <summary>
/// Part of a panel that moves away while another panel is open above it, and returns afterwards: the object "TopRoot"
/// among the tweens of the panel's root. The direction is shared by all panels.
/// </summary>
internal sealed class TopRootTween
{
    private const string NodeName = "TopRoot";
    private const float ShowDelay = 0.2f;

    /// <summary>Durations in seconds of the tweens for moving in. Moving out is immediate.</summary>
    private static readonly float[] durations = [0.45f, 0.35f];

    private readonly UITweenGroupController tweens;

    private TopRootTween(UITweenGroupController group) => tweens = group;

    /// <summary>Finds the movable part of a panel. Returns null if the panel has none.</summary>
    public static TopRootTween? TryCreate(UITweenGroupController panelTweens)
    {
        if (!panelTweens.IsHasTweenNode(NodeName)
            || panelTweens.TryGetTweenerTransformByName(NodeName) is not { } node)
        {
            return null;
        }

        var group = node.GetComponent<UITweenGroupController>();
        if (group is null)
        {
            group = node.Owner.AddComponent<UITweenGroupController>();
            group.AddTweenObj(node.Owner);
        }

        return new TopRootTween(group);
    }

    /// <summary>
    /// Sets the start position and durations of the movement. Call before the panel is shown or hidden.
    /// </summary>
    public void Prepare(bool isForward)
    {
        var manager = UIManagerBase.Instance;
        if (isForward && !manager.IsTopRootTweenPlayForward)
        {
            PrepareShow();
        }
        else
        {
            SetTimes(0f, isInstant: isForward);
            tweens.InitTo();
        }

        manager.IsTopRootTweenPlayForward = isForward;
    }

    /// <summary>Moves the part back in. Call when the panel becomes the topmost one again.</summary>
    public void Show()
    {
        if (!UIManagerBase.Instance.IsTopRootTweenPlayForward)
        {
            tweens.Stop();
            PrepareShow();
            tweens.PlayForward();

            // Marks it as moved in, so that closing another panel above doesn't repeat the animation.
            UIManagerBase.Instance.IsTopRootTweenPlayForward = true;
        }
    }

    /// <summary>Moves the part in the direction that another panel has set.</summary>
    public void UpdateDirection()
    {
        if (UIManagerBase.Instance.IsTopRootTweenPlayForward)
        {
            tweens.InitTo();
        }
        else
        {
            tweens.InitFrom();
        }
    }

    private void PrepareShow()
    {
        SetTimes(ShowDelay, isInstant: false);
        tweens.InitFrom();
    }

    private void SetTimes(float delay, bool isInstant)
    {
        tweens.SetAllDelayDuration(NodeName, delay);
        for (var i = 0; i < durations.Length; i++)
        {
            tweens.SetDuration(NodeName, i, isInstant ? 0f : durations[i]);
        }
    }
}
