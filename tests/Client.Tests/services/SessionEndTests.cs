using FleetEngine;

namespace FleetClient.Tests;

public sealed class SessionEndTests : IDisposable
{
    private readonly ShellFixture shell = new();
    private readonly List<string> told = [];

    public SessionEndTests()
    {
        Ports.Set(new Owners(Tell));
        Scenes.Register(new SceneSource(Scenes.FirstScene, "Main", () => Tell("scene")));
        shell.RunFrames();
        told.Clear();
        PlayerPrefsUtil.SetInt("kept", 1);
    }

    public void Dispose()
    {
        Ports.Set(new NullPorts());
        Orv.GlobalDefine.IsEnableQuorvexSDK = true;
        shell.Dispose();
    }

    [Theory]
    [InlineData(false, true, false)]
    [InlineData(true, true, true)]
    [InlineData(true, false, false)]
    public void ReturnToLoginClosesEverythingBeforeTheFirstScene(bool isLogout, bool hasPlatform, bool leavesPlatform)
    {
        Orv.GlobalDefine.IsEnableQuorvexSDK = hasPlatform;
        var start = Clock.Frame;
        BackToLogin.Go(isLogout, () => Tell("action"));
        Assert.Empty(told);
        shell.RunFrames(4);
        string[] expected =
        [
            $"battle@{start + 1}", $"scripts@{start + 2}", $"action@{start + 2}", $"scene@{start + 3}",
        ];
        Assert.Equal(expected, told);
        Assert.Equal(!isLogout, PlayerPrefsUtil.HasKey("kept"));
        Assert.Equal(leavesPlatform ? 1 : 0, shell.CountLines("logout 22222"));
    }

    [Fact]
    public void LogoutKeepsOnlyDeviceSettings()
    {
        Player.Instance.Init();
        Player.Instance.ChangeSetting(ESettingType.Voice, "2");
        Player.Instance.ChangeSetting(ESettingType.Bgm, "0.30");
        (Player.Instance.FrameRate, Player.Instance.QualityLevel) = (EFrameRate.SuperHightRate, EQualityLevel.Middle);
        Assert.Equal(VoiceLanguageTypeEnum.EN, Player.Instance.GetVoiceLanguageType(isRefresh: true));

        BackToLogin.Go(isLogout: true);
        shell.RunFrames(4);
        Player.Instance.Init();
        Assert.Equal(VoiceLanguageTypeEnum.CN, Player.Instance.GetVoiceLanguageType());
        Assert.Equal((0.3f, 0.8f), (PlayerPrefsUtil.GetBgmValue(), PlayerPrefsUtil.GetSoundValue()));
        Assert.Equal(
            (EFrameRate.SuperHightRate, EQualityLevel.Middle), (Player.Instance.FrameRate, Player.Instance.QualityLevel));
    }

    [Fact]
    public void ReturnToLoginPopupHasOneButton()
    {
        TopPopupInfo? shown = null;
        CommonEvents.ShowTopPopup.Listen(info => shown = info);
        BackToLogin.ShowMessage("网络异常");
        Assert.Equal(("网络异常", "返回登录", null), (shown!.m_contentText, shown.m_buttonOkText, shown.m_actionButtonCancle));
        shown.m_actionButtonOk!();
        shell.RunFrames(4);
        Assert.StartsWith("scene", told[^1]);
    }

    private void Tell(string what) => told.Add($"{what}@{Clock.Frame}");

    private sealed class Owners(Action<string> tell) : NullPorts
    {
        public override void Abort() => tell("battle");

        public override void Logout() => tell("scripts");
    }
}
