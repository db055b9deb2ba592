using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>Panel for the login with name and password. Closes when the login is accepted.</summary>
[NativePanel(PanelIdEnum.LoginAccountPanel, typeof(LoginAccountCtrl))]
public sealed class LoginAccountPanel : BasePanelSingleton<LoginAccountPanel>
{
    private const int MaxNameLength = 15;

    private readonly LoginAccountCtrl? ctrl;
    private readonly InputFieldCus? accountField;
    private readonly InputFieldCus? passwordField;
    private readonly string rememberedPassword = PlayerPrefsUtil.GetPassword();

    public LoginAccountPanel(PanelContainer container)
        : base(container)
    {
        ctrl = UIControlManager.Instance.GetUICtrl(PanelIdEnum.LoginAccountPanel) as LoginAccountCtrl;
        accountField = Find<InputFieldCus>("IFAccount");
        passwordField = Find<InputFieldCus>("IFPassword");
        accountField?.SetSilently(PlayerPrefsUtil.GetString(PPDefine.PP_LastLoginAccount));
        passwordField?.SetSilently(rememberedPassword);
        if (accountField?.Text.Length == 0)
        {
            GreetNewPlayer();
        }

        InitDropdownServerList();
        OnClick("BtnClose", () => Exit());
        OnClick("BtnConfirm", OnClickBtnConfirm);
        accountField?.ValueChanged += _ => ClearRememberedPassword();
        accountField?.Submitted += _ => passwordField?.BeginEdit();
        passwordField?.Submitted += _ => OnClickBtnConfirm();
    }

    /// <summary>Field that the player has to fill in or correct first.</summary>
    private InputFieldCus? FirstField => accountField?.Text.Length == 0 ? accountField : passwordField;

    /// <summary>Lets the player type at once. Enter moves on to the password, and then logs in.</summary>
    protected override void OnInit() => FirstField?.BeginEdit();

    /// <summary>Called after the message about a rejected login was closed.</summary>
    protected override void OnReOpen() => ContinueEdit(FirstField).Coroutine();

    /// <summary>Does nothing, so that a click beside the panel doesn't close it.</summary>
    protected override void OnMaskClickCallback()
    {
    }

    protected override void OnDestroy() => UIControlManager.Instance.ClearCtrl(PanelIdEnum.LoginAccountPanel);

    /// <summary>Returns the trimmed text. If it is too long, clears the field, shows a message and returns null.</summary>
    private static string? Read(InputFieldCus? field, string errorText)
    {
        var text = field?.Text.Trim() ?? "";
        if (text.Length <= MaxNameLength)
        {
            return text;
        }

        field!.Text = "";
        CSharpCallLuaPort.Instance.ShowFlutter(string.Format(errorText, MaxNameLength));
        return null;
    }

    /// <summary>Lets the player type again in the next frame. The Enter key or the click ends the editing in this one.</summary>
    private static async OrvTask ContinueEdit(InputFieldCus? field)
    {
        await Wait.NextFrame();
        field?.BeginEdit();
    }

    /// <summary>
    /// Called when the name changes. Otherwise a new account would get the previous player's password, which its own player
    /// doesn't know.
    /// </summary>
    private void ClearRememberedPassword()
    {
        if (passwordField?.Text == rememberedPassword)
        {
            passwordField?.SetSilently("");
        }
    }

    /// <summary>Welcomes a player without an account. The request is the same as for a login.</summary>
    private void GreetNewPlayer()
    {
        m_panelContainer.RootTran.GetComponent<PanelFrame>()?.Title =
            LanguageManager.Instance.GetText(TextIdDefine.Id_LoginAccountPanel_Text_0);
        Find<ButtonCus>("BtnConfirm")?.Caption = LanguageManager.Instance.GetText(TextIdDefine.Id_LoginAccountPanel_Text_2);
        if (BaseLoginProcess2.IsLoginSiteLocal)
        {
            Find<TextCus>("NewAccount")?.Text = LanguageManager.Instance.GetText(TextIdDefine.Id_LoginAccountPanel_Text_1);
        }
    }

    private void OnClickBtnConfirm()
    {
        if (Read(accountField, "账号不能超过{0}个字符") is { } account
            && Read(passwordField, "密码不能超过{0}个字符") is { } password)
        {
            ctrl?.SendAccountAuthentication(account, password, isShowTips: true);
            ContinueEdit(account.Length == 0 ? accountField : password.Length == 0 ? passwordField : null).Coroutine();
        }
    }

    /// <summary>Fills the server list. It is hidden, because selecting a cluster here isn't supported yet.</summary>
    private void InitDropdownServerList()
    {
        if (Find<DropdownCus>("DropdownServerList") is not { } dropdown)
        {
            return;
        }

        var servers = ctrl?.GetLoginServerInfoList() ?? [];
        var lastServerId = PlayerPrefsUtil.GetInt(PPDefine.PP_LastServerId);
        dropdown.Options = [.. servers.Select(static server => $"{server.name}_{server.status}")];
        dropdown.Value = Math.Max(0, servers.ToList().FindIndex(server => server.zoneId == lastServerId));
        dropdown.Owner.Active = false;
    }
}
