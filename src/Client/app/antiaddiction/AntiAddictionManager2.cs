using PB;
using static FleetClient.AuthenticationStateEnum;

namespace FleetClient;

/// <summary>
/// Enforces the play time and payment limits for minors that the game server sends: warns before the time is up, ends the
/// session, and rejects payments above the limits. Does nothing on servers without <see cref="Server.AntiAddiction"/>. Main
/// thread only.
/// </summary>
[Scripted]
public sealed partial class AntiAddictionManager2 : BaseManager<AntiAddictionManager2>
{
    private AntiAddictionInfo limits = CreateUnknownLimits();

    /// <summary>
    /// True if the server has reported that this account isn't verified. Only the scripts set it back to false.
    /// </summary>
    public bool IsFirstAuthentication { get; set; }

    public int Age => limits.age;

    private static bool IsActive => XmlSetting.Instance.UsingServer.AntiAddiction;

    public void Init()
    {
        AddOrRemoveListeners(isAdd: true);
        m_isInit = true;
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        AddOrRemoveListeners(isAdd: false);
        (limits, IsFirstAuthentication, m_isInit) = (CreateUnknownLimits(), false, false);
        ResetTime();
    }

    /// <summary>Replaces all data about the player's age and limits.</summary>
    public void RefreshData(AntiAddictionInfo info)
    {
        limits = info;
        playTimeEnd = ServerNow + (info.remainOnlineTime * 1000L);
    }

    public AuthenticationStateEnum GetAuthenticationState() => (AuthenticationStateEnum)limits.antiAddictionAuth;

    /// <summary>Asks the server whether the current account is verified.</summary>
    /// <param name="accountId">Ignored; kept as part of the script API.</param>
    public void C2SAntiAddictionCheck(long accountId) => NetworkManager.Instance.SendMessage(
        ProtoIdDefine.ANTI_ADDICTION_CHECK, new C2SAntiAddictionCheck { accountId = Ports.Account.AccountId });

    /// <summary>Asks the server to verify the player's legal name and identity card number.</summary>
    public void C2SAntiAddictionAuth(string name, string idCard) => NetworkManager.Instance.SendMessage(
        ProtoIdDefine.ANTI_ADDICTION_AUTH,
        new C2SAntiAddictionAuth { accountId = Ports.Account.AccountId, name = name, idCard = idCard });

    public bool CanEnterGame()
    {
        if (!IsActive)
        {
            return true;
        }

        var state = GetAuthenticationState();
        if (!IsFirstAuthentication && state is not (NotAuthentication or UnderAge or Adult))
        {
            Logger.LogErrorUnlimited(
                $"AntiAddiction Can Enter : can not find data : m_authenticationState({state})");
        }

        return !IsFirstAuthentication && state == Adult;
    }

    /// <summary>True if the player may pay this price, in hundredths of a yuan. Otherwise shows the reason.</summary>
    public bool CheckPay(int price)
    {
        var state = GetAuthenticationState();
        if (!IsActive || state == Adult)
        {
            return true;
        }

        if (state != UnderAge)
        {
            Logger.LogErrorUnlimited(
                $"AntiAddiction Check Pay : can not find data : authenticationState({state})");
            return true;
        }

        var rejection = MinorPaymentLimits.FindRejection(limits, price);
        if (rejection is not null)
        {
            CommonEvents.ShowTopPopup.Raise(new TopPopupInfo { m_contentText = rejection, m_buttonOkText = "确定" });
        }

        return rejection is null;
    }

    private static AntiAddictionInfo CreateUnknownLimits() => new() { antiAddictionAuth = (int)None };

    /// <summary>Raises the event for C# code and for the scripts, which can't subscribe to events with arguments.</summary>
    private static void RaiseVerified(EventId<bool> eventId, bool isVerified)
    {
        eventId.Raise(isVerified);
        CSharpCallLuaPort.Instance.TriggerEvent(eventId.Number, isVerified);
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        var network = NetworkManager.Instance;
        network.Listen<S2CAntiAddictionCheck>(ProtoIdDefine.ANTI_ADDICTION_CHECK, OnVerificationChecked, isAdd);
        network.Listen<S2CAntiAddictionAuth>(ProtoIdDefine.ANTI_ADDICTION_AUTH, OnAuthenticated, isAdd);
        network.Listen<S2CAntiAddictionProtect>(ProtoIdDefine.ANTI_ADDICTION_PROTECT, OnLimitsReceived, isAdd);
    }

    private void OnVerificationChecked(S2CAntiAddictionCheck reply)
    {
        var isVerified = reply.authenticated == 1;
        IsFirstAuthentication |= !isVerified;
        RaiseVerified(LoginEvents.AntiAddictionChecked, isVerified);
    }

    private void OnAuthenticated(S2CAntiAddictionAuth reply)
    {
        if (!IsActive)
        {
            return;
        }

        if (reply.authenticated == 1)
        {
            RaiseVerified(LoginEvents.AntiAddictionAuthenticated, true);
            return;
        }

        CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
        {
            m_contentText = reply.errorMsg,
            m_buttonOkText = LanguageManager.Instance.GetText(TextIdDefine.Id_AntiAddictionManager2_Text_7),
            m_actionButtonOk = static () => RaiseVerified(LoginEvents.AntiAddictionAuthenticated, false),
        });
    }

    private void OnLimitsReceived(S2CAntiAddictionProtect message)
    {
        if (message.antiAddiction is { } info)
        {
            RefreshData(info);
            CheckGameTime();
        }
    }
}
