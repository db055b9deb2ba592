/*
 * Gives UI event numbers their argument types; raising one runs its listeners in the order they
 * were added, before Raise returns.
 */
namespace FleetClient;

/// <summary>Events of panels, screen fades and the loading screen.</summary>
public static class UIEvents
{
    public static readonly EventId VideoClicked = new(EventIdDefine.Video_ClickEvent);
    public static readonly EventId FadeToBlack = new(EventIdDefine.FadeInAndOut_Black);
    public static readonly EventId FadedToBlack = new(EventIdDefine.FadeInAndOut_BlackFinish);
    public static readonly EventId FadeToClear = new(EventIdDefine.FadeInAndOut_Clear);
    public static readonly EventId FadedToClear = new(EventIdDefine.FadeInAndOut_CleaFinish);
    public static readonly EventId<int, bool, bool> Opened = new(EventIdDefine.UI_Open);
    public static readonly EventId<int, bool> Closed = new(EventIdDefine.UI_Close);
    /// <summary>
    /// Unlike in the fade events, which have no argument, an exception in a listener is logged here
    /// and the others still run.
    /// </summary>
    public static readonly EventId<int> AnimationStarted = new(EventIdDefine.UI_AnimPlayStart);
    public static readonly EventId<int> AnimationEnded = new(EventIdDefine.UI_AnimPlayEnd);
    /// <summary>
    /// All listeners get the same LoadingArgs object, so a change made by one is seen by those
    /// after it.
    /// </summary>
    public static readonly EventId<LoadingDefine.LoadingArgs> OpenLoading = new(EventIdDefine.Loading_Open);
    public static readonly EventId<int> UpdateLoading = new(EventIdDefine.Loading_Update);
    public static readonly EventId<int> RefreshLoading = new(EventIdDefine.Loading_ImmediatelyRefresh);
    public static readonly EventId CloseLoading = new(EventIdDefine.Loading_Close);
}
