/*
 * Checks the way back to the login: the order and frame of each step, what a logout erases, and
 * the popup that starts it. Recording ports and a recording first scene write their calls with the
 * frame number into one list, which tests compare after running a few frames. The ports and the
 * SDK flag are static, so Dispose puts them back.
 */
using FleetEngine;

namespace FleetClient.Tests;

public sealed class SessionEndTests : IDisposable
{
    private readonly ClientServicesFixture shell = new();
    private readonly List<string> calls = [];

    public SessionEndTests()
    {
        Ports.Set(new RecordingPorts(Record));
        Scenes.Register(new SceneSource(Scenes.FirstScene, "Main", () => Record("scene")));
        // Starting up may itself load the first scene, so a frame is run and the record cleared
        // before the test begins.
        shell.RunFrames();
        calls.Clear();
        PlayerPrefsUtil.SetString(PPDefine.PP_LastLoginPassword, "secret");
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
        var startFrame = Clock.Frame;
        BackToLogin.EndSession(isLogout, () => Record("action"));
        Assert.Empty(calls);
        // The steps are spread over the three frames after the call, so a fourth leaves room to
        // notice a late or repeated one.
        shell.RunFrames(4);
        string[] expected =
        [
            $"battle@{startFrame + 1}", $"scripts@{startFrame + 2}", $"action@{startFrame + 2}", $"scene@{startFrame + 3}",
        ];
        Assert.Equal(expected, calls);
        Assert.Equal(!isLogout, PlayerPrefsUtil.HasKey(PPDefine.PP_LastLoginPassword));
        // The platform is left only on a real logout with the SDK enabled; either condition alone
        // writes no such line.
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

        BackToLogin.EndSession(isLogout: true);
        shell.RunFrames(4);
        Player.Instance.Init();
        // Asked without isRefresh, so a remembered EN would fail here.
        Assert.Equal(VoiceLanguageTypeEnum.CN, Player.Instance.GetVoiceLanguageType());
        // The changed music volume survives the logout; the sound volume was not touched and has
        // its default.
        Assert.Equal((0.3f, 0.8f), (PlayerPrefsUtil.GetBgmValue(), PlayerPrefsUtil.GetSoundValue()));
        Assert.Equal(
            (EFrameRate.SuperHightRate, EQualityLevel.Middle), (Player.Instance.FrameRate, Player.Instance.QualityLevel));
    }

    [Fact]
    public void ReturnToLoginPopupHasOneButton()
    {
        TopPopupInfo? popup = null;
        CommonEvents.ShowTopPopup.Listen(info => popup = info);
        BackToLogin.ShowMessage("网络异常");
        // The null cancel action is what shows that there is no second button.
        Assert.Equal(("网络异常", "返回登录", null), (popup!.m_contentText, popup.m_buttonOkText, popup.m_actionButtonCancle));
        popup.m_actionButtonOk!();
        shell.RunFrames(4);
        Assert.StartsWith("scene", calls[^1]);
    }

    private void Record(string call) => calls.Add($"{call}@{Clock.Frame}");

    /// <summary>
    /// Takes a delegate because a nested class has no access to the instance of the test around it.
    /// </summary>
    private sealed class RecordingPorts(Action<string> record) : NullPorts
    {
        public override void Abort() => record("battle");

        public override void Logout() => record("scripts");
    }
}
