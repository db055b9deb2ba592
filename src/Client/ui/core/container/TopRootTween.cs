namespace FleetClient;

/// <summary>
/// The part of a panel that steps aside while another one lies above it, and comes back afterwards: the object
/// "TopRoot" among the tweens of the panel's root. All panels share one direction, kept by the manager.
/// </summary>
internal sealed class TopRootTween
{
    private const string TWEEN_NODE_TOPROOT = "TopRoot";
    private const float TOPROOT_FORWARD_DELAY_TIEM = 0.2f;

    /// <summary>Seconds of the node's tweens when it comes; it steps aside at once.</summary>
    private static readonly float[] TOPROOT_REVERT_TWEENER_VALUE_DICT = [0.45f, 0.35f];

    private readonly UITweenGroupController m_topRootTweenGroupCtrl;

    private TopRootTween(UITweenGroupController group) => m_topRootTweenGroupCtrl = group;

    /// <summary>None when the panel has no such object.</summary>
    public static TopRootTween? Of(UITweenGroupController panelTweens)
    {
        if (!panelTweens.IsHasTweenNode(TWEEN_NODE_TOPROOT)
            || panelTweens.TryGetTweenerTransformByName(TWEEN_NODE_TOPROOT) is not { } node)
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
            m_topRootTweenGroupCtrl.InitTo();
        }

        manager.IsTopRootTweenPlayForward = isForward;
    }

    /// <summary>The panel is the one on top again.</summary>
    public void ComeBack()
    {
        if (!UIManagerBase.Instance.IsTopRootTweenPlayForward)
        {
            m_topRootTweenGroupCtrl.Stop();
            PrepareToCome();
            m_topRootTweenGroupCtrl.PlayForward();
        }
    }

    /// <summary>Follows the direction that another panel has set.</summary>
    public void Follow()
    {
        if (UIManagerBase.Instance.IsTopRootTweenPlayForward)
        {
            m_topRootTweenGroupCtrl.InitTo();
        }
        else
        {
            m_topRootTweenGroupCtrl.InitFrom();
        }
    }

    private void PrepareToCome()
    {
        SetTimes(TOPROOT_FORWARD_DELAY_TIEM, isInstant: false);
        m_topRootTweenGroupCtrl.InitFrom();
    }

    private void SetTimes(float delay, bool isInstant)
    {
        m_topRootTweenGroupCtrl.SetAllDelayDuration(TWEEN_NODE_TOPROOT, delay);
        for (var i = 0; i < TOPROOT_REVERT_TWEENER_VALUE_DICT.Length; i++)
        {
            m_topRootTweenGroupCtrl.SetDuration(
                TWEEN_NODE_TOPROOT, i, isInstant ? 0f : TOPROOT_REVERT_TWEENER_VALUE_DICT[i]);
        }
    }
}
