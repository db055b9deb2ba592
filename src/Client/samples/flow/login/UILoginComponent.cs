/*
 * Runs the login window: Awake finds the controls by name in the window's ReferenceCollector and
 * routes the button and both input fields to OnLogin. Login then passes the typed text to
 * LoginHelper and shows the returned reason. Success is announced by LoginHelper through
 * LoginFinish; nothing here closes the window.
 */
using FleetEngine;

namespace Orv;

/// <summary>Login window with name and password.</summary>
public sealed class UILoginComponent : Entity, IAwake
{
    public SceneObject? account { get; set; }

    public SceneObject? password { get; set; }

    public SceneObject? loginBtn { get; set; }

    /// <summary>Text that shows the progress or error of the login.</summary>
    internal Label? Notice { get; set; }

    /// <summary>
    /// Set before the first await in Login and cleared with the result, so another click or submit
    /// meanwhile does nothing.
    /// </summary>
    internal bool IsBusy { get; set; }
}

public sealed class UILoginComponentAwakeSystem : AwakeSystem<UILoginComponent>
{
    protected override void Awake(UILoginComponent self)
    {
        var references = self.GetParent<UI>()!.SceneObject.GetComponent<ReferenceCollector>()!;
        self.loginBtn = references.Get<SceneObject>("LoginBtn");
        self.loginBtn!.GetComponent<Button>()!.Add(self.OnLogin);
        self.account = references.Get<SceneObject>("Account");
        self.password = references.Get<SceneObject>("Password");
        // The notice is optional: without it ShowStatus still updates IsBusy, whereas a missing
        // button or input field makes Awake throw.
        self.Notice = references.Get<SceneObject>("Notice")?.GetComponent<Label>();
        foreach (var field in new[] { self.account, self.password })
        {
            field!.GetComponent<InputField>()!.Submitted += _ => self.OnLogin();
        }

        self.account!.GetComponent<InputField>()!.BeginEdit();
    }
}

public static class UILoginComponentSystem
{
    /// <summary>WebSocket address of the login server.</summary>
    private const string WebAddress = "ws://127.0.0.1:10003/";

    /// <summary>Starts a login unless one is in progress. Errors are shown in the window.</summary>
    public static void OnLogin(this UILoginComponent self)
    {
        if (!self.IsBusy)
        {
            self.Login().Coroutine();
        }
    }

    private static async OrvTask Login(this UILoginComponent self)
    {
        self.ShowStatus(isBusy: true, SampleMessages.LoggingIn);
        var zoneScene = self.DomainScene()!;
        // A zone without a SessionHost also takes the GlobalDefine address, but LoginHelper
        // returns before using it.
        var address = zoneScene.GetComponent<SessionHost>()?.Service is WService
            ? WebAddress : GlobalDefine.GetLoginAddress()!;
        var error = await LoginHelper.Login(zoneScene, address, GetInputText(self.account), GetInputText(self.password));
        // LoginFinish is published before the await ends, so its handlers may already have closed
        // this window.
        if (!self.IsDisposed)
        {
            self.ShowStatus(isBusy: false, error ?? "");
        }
    }

    private static void ShowStatus(this UILoginComponent self, bool isBusy, string message)
    {
        self.IsBusy = isBusy;
        self.Notice?.Text = message;
    }

    private static string GetInputText(SceneObject? field) => field!.GetComponent<InputField>()!.Text;
}
