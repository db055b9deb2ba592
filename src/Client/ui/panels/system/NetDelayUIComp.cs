using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shows the network delay on a panel as a number and up to three bars. The panel's template must contain a
/// "NetDelayRoot", otherwise nothing is shown. Hidden while disconnected.
/// </summary>
public sealed class NetDelayUIComp
{
    private const int goodUpTo = 90;
    private const int normalUpTo = 120;

    private readonly Transform? netDelayRootTran;
    private readonly vorpack.Asset? asset;
    private readonly SceneObject? sign;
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
        asset = ResManager.Instance.LoadAsset(ResDefine.RNF_UI_Common_NetDelay, ResDefine.RT_GameObject);
        if (asset?.asset is not SceneObject template)
        {
            return;
        }

        sign = SceneObject.Instantiate(template, netDelayRootTran);
        sign.Transform.SetParentAndReset(netDelayRootTran);
        var parts = sign.GetComponent<UIReference>();
        textSignal = parts?.GetComponentByName("TextSignal") as TextCus;
        bars =
        [
            parts?.GetComponentByName("SignalOneImageCus") as ImageCus,
            parts?.GetComponentByName("SignalTwoImageCus") as ImageCus,
            parts?.GetComponentByName("SignalThreeImageCus") as ImageCus,
        ];
        OnRefreshNetDelay(HeartBeatManager.Instance.GetNetDelayTime());
        sign.Active = HeartBeatManager.Instance.IsConnectGameServerSuccess;
        RegisterEvent(isAdd: true);
        isInit = true;
    }

    public static Color NetQualityColorGood { get; } = new(0f, 1f, 0f);

    public static Color NetQualityColorNormal { get; } = new(1f, 235f / 255f, 4f / 255f);

    public static Color NetQualityColorBad { get; } = new(1f, 0f, 0f);

    public static Color ColorTransparency { get; } = Color.Clear;

    public void OnRefreshNetDelay(int milliseconds)
    {
        sign?.Active = true;
        var (color, shown) = milliseconds switch
        {
            <= goodUpTo => (NetQualityColorGood, 3),
            <= normalUpTo => (NetQualityColorNormal, 2),
            _ => (NetQualityColorBad, 1),
        };
        textSignal?.Text = $"{milliseconds}ms";
        textSignal?.Color = color;
        for (var i = 0; i < bars.Length; i++)
        {
            bars[i]?.Color = i < shown ? color : ColorTransparency;
        }
    }

    public void Destroy()
    {
        asset?.ReleaseIfLoaded();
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
        while (EngineObject.Exists(netDelayRootTran) && netDelayRootTran.ChildCount > 0)
        {
            EngineObject.DestroyNow(netDelayRootTran.GetChild(0).Owner);
        }
    }
}
