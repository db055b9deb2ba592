using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using FleetClient.LocalServer;
using FleetEngine;
using vorpack;

namespace FleetClient.Tests.Boot;

/// <summary>
/// The whole headless game from its first scene on, with its own servers. The test controls the game time; only server replies
/// take real time.
/// </summary>
public sealed class StartRig : IDisposable
{
    private readonly DirectoryInfo? installFolder;

    /// <param name="isFirstStart">True to start without downloaded content.</param>
    /// <param name="prepare">Configures the servers before the game starts.</param>
    /// <param name="modifyPackage">Changes the application's files, which are copied for this test.</param>
    /// <param name="showsSplash">True to show the splash screen.</param>
    /// <param name="showsTutorial">True to show new players the opening video and tutorial before the lobby.</param>
    /// <param name="language">Language of the player.</param>
    public StartRig(
        Action<LocalServers>? prepare = null, bool isFirstStart = false, Action<string>? modifyPackage = null,
        bool showsSplash = false, bool showsTutorial = false, int language = PlayerLanguage.Chinese)
    {
        Orv.ConfigComponentSystem.Files = null;
        Orv.GlobalDefine.VideoState = Orv.EVideoState.None;
        LanguageManager.Instance.Destroy();
        Download.RetryDelay = TimeSpan.Zero;
        Device.ReachabilityOverride = Reachability.Other; // independent of the machine's real network
        Local = new LocalServers(SampleContent.Server);
        Local.Web.Proxy.Requested += Requests.Enqueue;
        prepare?.Invoke(Local);
        MainLoader.Launch = Local.Launch with { ShowsSplash = showsSplash, ShowsTutorial = showsTutorial, Language = language };
        var package = SampleContent.Package;
        if (isFirstStart)
        {
            installFolder = Directory.CreateTempSubdirectory("fleet-test-");
            package = MinimalPackageInstaller.Install(package, installFolder.FullName).Package;
        }
        else if (modifyPackage is not null)
        {
            installFolder = Directory.CreateTempSubdirectory("fleet-test-");
            UtilCS.CopyDirectory(package, installFolder.FullName);
            package = installFolder.FullName;
            modifyPackage(package);
        }

        Host = TestHost.Create(folders => new EngineServices
        {
            Folders = folders with { Package = package },
            StartHooks = [Define.RegisterAllLayers, BundleLibrary.Start],
        });
    }

    public TestHost Host { get; }

    public LocalServers Local { get; }

    /// <summary>Requests answered by the login proxy and the login site.</summary>
    public ConcurrentQueue<LoginRequestHttpDataFormat> Requests { get; } = new();

    /// <summary>Text of the front message box; "" if none is open.</summary>
    public static string Box => GetLabelText("TextMsg");

    /// <summary>Number of open message boxes, including those behind the front one.</summary>
    public static int MessageBoxCount
    {
        get
        {
            var buttons = new List<Button>();
            MainLoader.Instance?.UIRoot?.GetComponentsInChildren(buttons, includeInactive: true);
            return buttons.Count(static button => button.Name == "BtnRight");
        }
    }

    public static bool IsInGame => Main.m_haveInit;

    /// <summary>Runs frames until a condition holds that needs real time.</summary>
    public void WaitUntil(
        Func<bool> condition, double secondsPerFrame = 0.001,
        [CallerArgumentExpression(nameof(condition))] string conditionText = "") =>
        Host.WaitUntil(condition, secondsPerFrame, conditionText);

    /// <summary>Waits for a message box with a startup text, and returns its full text.</summary>
    public string WaitForMessageBox(int textId)
    {
        WaitUntil(() => Box.Length > 0);
        Assert.StartsWith(LocalTextConfig.GetText(textId).Split('{')[0], Box);
        return Box;
    }

    /// <summary>Logs in through the login panel and enters the lobby.</summary>
    public void LogIn(string account = "captain", string password = "stars")
    {
        EnterAccount(account, password);
        Enter();
    }

    /// <summary>Enters account and password in the login panel and confirms them.</summary>
    public void EnterAccount(string account, string password)
    {
        WaitUntilShown("BtnSDKAccount");
        Press("BtnSDKAccount");
        WaitUntilShown("IFPassword");
        Type("IFAccount", account);
        Type("IFPassword", password);
        Press("BtnConfirm");
    }

    /// <summary>Enters the lobby from the login panel, and waits until its scripts are started.</summary>
    public void Enter()
    {
        PressEnterLobby();
        WaitUntil(static () => CSharpCallLuaPort.Instance.IsInit, 1.0 / 60.0);
    }

    /// <summary>Waits until the login site has accepted the account, then presses the enter button.</summary>
    public void PressEnterLobby()
    {
        WaitUntilShown("BtnEnterLobby");
        WaitUntil(static () => LoginManager.m_isLogined);
        Press("BtnEnterLobby");
    }

    public void WaitUntilShown(string objectName) => WaitUntil(() => Find(objectName) is not null);

    /// <summary>Finds a visible object of the user interface.</summary>
    public static SceneObject? Find(string name) =>
        MainLoader.Instance?.UIRoot.FindChildCustom(name, includeInactive: false);

    public static void Type(string fieldName, string text) => Find(fieldName)!.GetComponent<InputField>()!.Text = text;

    public static string Read(string fieldName) => Find(fieldName)!.GetComponent<InputField>()!.Text;

    public static void Press(string buttonName) =>
        Find(buttonName)!.GetComponent<Button>()!.Click();

    public static string GetLabelText(string name) => Find(name)?.GetComponent<Label>()?.Text ?? "";

    public void Dispose()
    {
        // Quitting doesn't dispose the scripts.
        CSharpCallLuaPort.Instance.Destroy();
        LuaManager.Instance.Destroy();
        MessageBox.Dispose();
        Device.ReachabilityOverride = null;
        Download.RetryDelay = TimeSpan.FromSeconds(1);
        (Download.Permit4gDownload, Download.IsDownloadPause) = (false, false);
        MainLoader.Launch = new LaunchSettings();
        (XmlSetting.Instance.haveInit, XmlSetting.Instance.isLog) = (false, true);
        Versions.Clear();
        Local.Dispose();
        Host.Dispose();
        installFolder?.Delete(recursive: true);
    }
}
