namespace FleetClient;

/// <summary>Where players log in by name and password. An accepted login closes it.</summary>
[NativePanel(PanelIdEnum.LoginAccountPanel, typeof(LoginAccountCtrl))]
public sealed class LoginAccountPanel : BasePanelSingleton<LoginAccountPanel>
{
    private const int LongestText = 15;

    private readonly LoginAccountCtrl? ctrl;
    private readonly InputFieldCus? ifAccount;
    private readonly InputFieldCus? ifPassword;

    public LoginAccountPanel(PanelContainer container)
        : base(container)
    {
        ctrl = UIControlManager.Instance.GetUICtrl(PanelIdEnum.LoginAccountPanel) as LoginAccountCtrl;
        ifAccount = Find<InputFieldCus>("IFAccount");
        ifPassword = Find<InputFieldCus>("IFPassword");
        ifAccount?.SetSilently(PlayerPrefsUtil.GetString(PPDefine.PP_LastLoginAccount));
        ifPassword?.SetSilently(PlayerPrefsUtil.GetPassword());
        InitDropdownServerList();
        OnClick("BtnClose", () => Exit());
        OnClick("BtnConfirm", OnClickBtnConfirm);
        ifPassword?.Submitted += _ => OnClickBtnConfirm();
    }

    /// <summary>Only the buttons close it.</summary>
    protected override void OnMaskClickCallback()
    {
    }

    protected override void OnDestroy() => UIControlManager.Instance.ClearCtrl(PanelIdEnum.LoginAccountPanel);

    /// <summary>The text without spaces at its ends; none, and an emptied field, when it is too long.</summary>
    private static string? Read(InputFieldCus? field, string refusal)
    {
        var text = field?.Text.Trim() ?? "";
        if (text.Length <= LongestText)
        {
            return text;
        }

        field!.Text = "";
        CSharpCallLuaPort.Instance.ShowFlutter(string.Format(refusal, LongestText));
        return null;
    }

    private void OnClickBtnConfirm()
    {
        if (Read(ifAccount, "账号不能超过{0}个字符") is { } account
            && Read(ifPassword, "密码不能超过{0}个字符") is { } password)
        {
            ctrl?.SendAccountAuthentication(account, password, isShowTips: true);
        }
    }

    /// <summary>The clusters can't be chosen here yet, so their list stays hidden.</summary>
    private void InitDropdownServerList()
    {
        if (Find<DropdownCus>("DropdownServerList") is not { } list)
        {
            return;
        }

        var servers = ctrl?.GetLoginServerInfoList() ?? [];
        var last = PlayerPrefsUtil.GetInt(PPDefine.PP_LastServerId);
        list.Options = [.. servers.Select(static server => $"{server.name}_{server.status}")];
        list.Value = Math.Max(0, servers.ToList().FindIndex(server => server.zoneId == last));
        list.Owner.Active = false;
    }
}
