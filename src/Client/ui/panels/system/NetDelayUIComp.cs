/*
 * Puts a delay icon under the panel's NetDelayRoot and keeps it up to date. The constructor loads
 * the prefab, creates the icon, finds its label and bars, shows the current delay and then listens
 * to NetDelayChanged, which calls OnRefreshNetDelay with each new value. If the root or the prefab
 * is missing, it stops early and isInit stays false. The owner has to call Destroy to end the
 * listening and release the asset.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shows the network delay on a panel as a number and up to three bars. The panel's template must contain a
/// "NetDelayRoot", otherwise nothing is shown. Hidden while disconnected.
/// </summary>
public sealed class NetDelayUIComp
{
    private const int MaxGoodDelayMs = 90;
    private const int MaxNormalDelayMs = 120;

    private readonly Transform? netDelayRootTran;
    private readonly vorpack.Asset? iconAsset;
    private readonly SceneObject? icon;
    private readonly TextCus? textSignal;
    private readonly ImageCus?[] bars = [];
    private readonly bool isInit;

    public NetDelayUIComp(UIReference? rootUIRef)
    {
        if (rootUIRef?.UIInfoDic.ContainsKey("NetDelayRoot") != true
            || rootUIRef.GetComponentByName("NetDelayRoot") is not { } root)
        {
            return;
        }

        netDelayRootTran = root.Transform;
        RemoveChildren();
        iconAsset = ResManager.Instance.LoadAsset(ResDefine.RNF_UI_Common_NetDelay, ResDefine.RT_GameObject);
        if (iconAsset?.asset is not SceneObject prefab)
        {
            return;
        }

        icon = SceneObject.Instantiate(prefab, netDelayRootTran);
        icon.Transform.SetParentAndReset(netDelayRootTran);
        var widgets = icon.GetComponent<UIReference>();
        textSignal = widgets?.GetComponentByName("TextSignal") as TextCus;
        bars =
        [
            widgets?.GetComponentByName("SignalOneImageCus") as ImageCus,
            widgets?.GetComponentByName("SignalTwoImageCus") as ImageCus,
            widgets?.GetComponentByName("SignalThreeImageCus") as ImageCus,
        ];
        // Comes before the next line because it activates the icon; in the other order, the icon
        // would be visible while disconnected.
        OnRefreshNetDelay(HeartBeatManager.Instance.GetNetDelayTime());
        icon.Active = HeartBeatManager.Instance.IsConnectGameServerSuccess;
        RegisterEvent(isAdd: true);
        isInit = true;
    }

    public static Color NetQualityColorGood { get; } = new(0f, 1f, 0f);

    public static Color NetQualityColorNormal { get; } = new(1f, 235f / 255f, 4f / 255f);

    public static Color NetQualityColorBad { get; } = new(1f, 0f, 0f);

    public static Color ColorTransparency { get; } = Color.Clear;

    public void OnRefreshNetDelay(int milliseconds)
    {
        icon?.Active = true;
        // Both limits are inclusive: 90 gives green and three bars, 91 to 120 yellow and two, 121
        // red and one.
        var (color, barCount) = milliseconds switch
        {
            <= MaxGoodDelayMs => (NetQualityColorGood, 3),
            <= MaxNormalDelayMs => (NetQualityColorNormal, 2),
            _ => (NetQualityColorBad, 1),
        };
        textSignal?.Text = $"{milliseconds}ms";
        textSignal?.Color = color;
        for (var i = 0; i < bars.Length; i++)
        {
            bars[i]?.Color = i < barCount ? color : ColorTransparency;
        }
    }

    public void Destroy()
    {
        // Outside the isInit check, because an asset may have been loaded even if the constructor
        // stopped before registering the listener.
        iconAsset?.ReleaseIfLoaded();
        if (isInit)
        {
            RegisterEvent(isAdd: false);
            if (!App.IsQuitting)
            {
                RemoveChildren();
            }
        }
    }

    private void RegisterEvent(bool isAdd) => NetworkEvents.NetDelayChanged.Listen(OnRefreshNetDelay, isAdd);

    private void RemoveChildren()
    {
        // Relies on DestroyNow removing the child at once; with a delayed destruction, ChildCount
        // wouldn't fall and the loop wouldn't end.
        while (EngineObject.Exists(netDelayRootTran) && netDelayRootTran.ChildCount > 0)
        {
            EngineObject.DestroyNow(netDelayRootTran.GetChild(0).Owner);
        }
    }
}
