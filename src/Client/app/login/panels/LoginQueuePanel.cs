using PB;

namespace FleetClient;

/// <summary>Shows the player's position in the login queue, with a button to cancel.</summary>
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

    /// <summary>
    /// Asks the server to leave the queue; the panel closes on its reply. Without a connection it closes at once.
    /// </summary>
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
        if (LoginQueueCtrl.Instance?.GetQueueInfo() is { } queueInfo)
        {
            txtNum?.Text = $"{queueInfo.loginQueueIdx}";
        }
    }

    private void S2CLoginQueueInfo(S2CLoginQueueInfo message)
    {
        LoginQueueCtrl.Instance?.SetParm(message.queueInfo);
        InitView();
    }
}
