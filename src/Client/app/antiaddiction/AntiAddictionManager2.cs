using PB;
using static FleetClient.AuthenticationStateEnum;

namespace FleetClient;

/// <summary>
/// Minors may play and pay only as far as the game server grants it. This keeps what the server says, warns before the
/// time is up, ends the session when it is, and refuses payments above the limits. A server entry that does not guard
/// minors switches all of it off. Main thread.
/// </summary>
[Scripted]
public sealed partial class AntiAddictionManager2 : BaseManager<AntiAddictionManager2>
{
    private AntiAddictionInfo limits = Unknown();

    /// <summary>The server has said that this account is not verified. Nothing but the scripts takes that back.</summary>
    public bool IsFirstAuthentication { get; set; }

    /// <summary>In years.</summary>
    public int Age => limits.age;

    private static bool IsActive => XmlSetting.Instance.UsingServer.AntiAddiction;

    public void Init()
    {
        Listen(isAdd: true);
        m_isInit = true;
    }

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        Listen(isAdd: false);
        (limits, IsFirstAuthentication, m_isInit) = (Unknown(), false, false);
        ForgetTime();
    }

    /// <summary>Replaces all that is known about the player.</summary>
    public void RefreshData(AntiAddictionInfo info)
    {
        limits = info;
        remainEndTime = Now + (info.remainOnlineTime * 1000L);
    }

    public AuthenticationStateEnum GetAuthenticationState() => (AuthenticationStateEnum)limits.antiAddictionAuth;

    /// <summary>Asks whether the account that is logged in has been verified.</summary>
    /// <param name="accountId">Kept for those who give it.</param>
    public void C2SAntiAddictionCheck(long accountId) => NetworkManager.Instance.SendMessage(
        ProtoIdDefine.ANTI_ADDICTION_CHECK, new C2SAntiAddictionCheck { accountId = Ports.Account.AccountId });

    /// <summary>Has the account verified by the player's legal name and identity card.</summary>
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

    /// <summary>Whether the player may pay that much, in hundredths of a yuan. A refusal is explained.</summary>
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

        var refusal = MinorsPayments.Refuse(limits, price);
        if (refusal is not null)
        {
            CommonEvents.ShowTopPopup.Raise(new TopPopupInfo { m_contentText = refusal, m_buttonOkText = "确定" });
        }

        return refusal is null;
    }

    private static AntiAddictionInfo Unknown() => new() { antiAddictionAuth = (int)None };

    /// <summary>Scripts can't listen to events with arguments, so they are told through their port.</summary>
    private static void Tell(EventId<bool> answer, bool isVerified)
    {
        answer.Raise(isVerified);
        CSharpCallLuaPort.Instance.TriggerEvent(answer.Number, isVerified);
    }

    private void Listen(bool isAdd)
    {
        var network = NetworkManager.Instance;
        network.Listen<S2CAntiAddictionCheck>(ProtoIdDefine.ANTI_ADDICTION_CHECK, OnChecked, isAdd);
        network.Listen<S2CAntiAddictionAuth>(ProtoIdDefine.ANTI_ADDICTION_AUTH, OnAuthenticated, isAdd);
        network.Listen<S2CAntiAddictionProtect>(ProtoIdDefine.ANTI_ADDICTION_PROTECT, OnLimitsCame, isAdd);
    }

    private void OnChecked(S2CAntiAddictionCheck reply)
    {
        var isVerified = reply.authenticated == 1;
        IsFirstAuthentication |= !isVerified;
        Tell(LoginEvents.MinorsChecked, isVerified);
    }

    private void OnAuthenticated(S2CAntiAddictionAuth reply)
    {
        if (!IsActive)
        {
            return;
        }

        if (reply.authenticated == 1)
        {
            Tell(LoginEvents.MinorsAuthenticated, true);
            return;
        }

        CommonEvents.ShowTopPopup.Raise(new TopPopupInfo
        {
            m_contentText = reply.errorMsg,
            m_buttonOkText = LanguageManager.Instance.GetText(TextIdDefine.Id_AntiAddictionManager2_Text_7),
            m_actionButtonOk = static () => Tell(LoginEvents.MinorsAuthenticated, false),
        });
    }

    private void OnLimitsCame(S2CAntiAddictionProtect message)
    {
        if (message.antiAddiction is { } info)
        {
            RefreshData(info);
            CheckGameTime();
        }
    }
}
