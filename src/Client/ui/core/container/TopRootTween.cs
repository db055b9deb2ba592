namespace FleetClient;

/// <summary>
/// The part of a panel that steps aside while another one lies above it, and comes back afterwards: the object
/// "TopRoot" among the tweens of the panel's root. All panels share one direction, kept by the manager.
/// </summary>
internal sealed class TopRootTween
{
    private const string NodeName = "TopRoot";
    private const float DelayToCome = 0.2f;

    /// <summary>Seconds of the node's tweens when it comes; it steps aside at once.</summary>
    private static readonly float[] durations = [0.45f, 0.35f];

    private readonly UITweenGroupController tweens;

    private TopRootTween(UITweenGroupController group) => tweens = group;

    /// <summary>None when the panel has no such object.</summary>
    public static TopRootTween? Of(UITweenGroupController panelTweens)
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

    /// <summary>Before the panel shows or hides itself.</summary>
    public void Prepare(bool isForward)
    {
        var manager = UIManagerBase.Instance;
        if (isForward && !manager.IsTopRootTweenPlayForward)
        {
            PrepareToCome();
        }
        else
        {
            SetTimes(0f, isInstant: isForward);
            tweens.InitTo();
        }

        manager.IsTopRootTweenPlayForward = isForward;
    }

    /// <summary>The panel is the one on top again.</summary>
    public void ComeBack()
    {
        if (!UIManagerBase.Instance.IsTopRootTweenPlayForward)
        {
            tweens.Stop();
            PrepareToCome();
            tweens.PlayForward();

            // It is there now: windows that close above it later must not bring it again.
            UIManagerBase.Instance.IsTopRootTweenPlayForward = true;
        }
    }

    /// <summary>Follows the direction that another panel has set.</summary>
    public void Follow()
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

    private void PrepareToCome()
    {
        SetTimes(DelayToCome, isInstant: false);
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
