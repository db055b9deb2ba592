using PB;

namespace FleetClient;

/// <summary>Shows the player's place in the queue before the game server, and the way out of it.</summary>
[NativePanel(PanelIdEnum.LoginQueue, typeof(LoginQueueCtrl))]
public sealed class LoginQueuePanel : BasePanelSingleton<LoginQueuePanel>
{
    private readonly TextCus? txtNum;

    public LoginQueuePanel(PanelContainer container)
        : base(container)
    {
        txtNum = Find<TextCus>("txtNum");
        OnClick("btnCancel", OnClickBtnCancel);
        InitView();
    }

    protected override void AddListener(bool isAdd)
    {
        LoginEvents.QueueChanged.Listen(InitView, isAdd);
        NetworkManager.Instance.Listen<S2CLoginQueueInfo>(ProtoIdDefine.LOGIN_QUEUE_INFO, S2CLoginQueueInfo, isAdd);
        NetworkManager.Instance.Listen<S2CLoginQueueCancel>(
            ProtoIdDefine.LOGIN_QUEUE_CANCEL, S2CLoginQueueCancel, isAdd);
    }

    private static void S2CLoginQueueCancel(S2CLoginQueueCancel reply) =>
        UIManagerCS.Instance.Close(PanelIdEnum.LoginQueue);

    /// <summary>The panel stays until the server agrees. Without a connection nobody could.</summary>
    private static void OnClickBtnCancel()
    {
        if (!NetworkManager.Instance.IsConnectSuccess())
        {
            UIManagerCS.Instance.Close(PanelIdEnum.LoginQueue);
            return;
        }

        NetworkManager.Instance.SendMessage(
            ProtoIdDefine.LOGIN_QUEUE_CANCEL, new C2SLoginQueueCancel { accountId = Ports.Account.AccountId });
    }

    private void InitView()
    {
        if (LoginQueueCtrl.Instance?.GetQueueInfo() is { } place)
        {
            txtNum?.Text = $"{place.loginQueueIdx}";
        }
    }

    private void S2CLoginQueueInfo(S2CLoginQueueInfo message)
    {
        LoginQueueCtrl.Instance?.SetParm(message.queueInfo);
        InitView();
    }
}
