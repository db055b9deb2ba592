using System.Collections.Concurrent;
using FleetClient.LocalServer;
using FleetEngine;
using vorpack;

namespace FleetClient.Tests.Boot;

/// <summary>
/// The game from its first scene on, without a window, against servers of its own. Time passes as the test says, except
/// that answers from the servers are waited for.
/// </summary>
public sealed class StartRig : IDisposable
{
    private readonly DirectoryInfo? installation;

    /// <param name="isFirstStart">Whether the content still has to be fetched.</param>
    /// <param name="prepare">Sets up the servers before the game starts.</param>
    /// <param name="changePackage">Changes the installed application, which is one of its own then.</param>
    /// <param name="showsSplash">Whether the splash comes first.</param>
    /// <param name="guidesPlayers">Whether the opening film comes before a new player's lobby.</param>
    /// <param name="language">What the player reads.</param>
    public StartRig(
        Action<LocalServices>? prepare = null, bool isFirstStart = false, Action<string>? changePackage = null,
        bool showsSplash = false, bool guidesPlayers = false, int language = PlayersLanguage.Chinese)
    {
        Orv.ConfigComponentSystem.Files = null;
        Orv.GlobalDefine.VideoState = Orv.EVideoState.None;
        LanguageManager.Instance.Destroy();
        Download.RetryPause = TimeSpan.Zero;
        Device.ReachabilityOverride = Reachability.Other; // the machine's own network is of no account
        Local = new LocalServices(SampleContent.Server);
        Local.Web.Proxy.Asked += Asked.Enqueue;
        prepare?.Invoke(Local);
        MainLoader.Launch = Local.Launch with { ShowsSplash = showsSplash, GuidesPlayers = guidesPlayers, Language = language };
        var package = SampleContent.Package;
        if (isFirstStart)
        {
            installation = Directory.CreateTempSubdirectory("fleet-test-");
            package = SmallPackage.Install(package, installation.FullName).Package;
        }
        else if (changePackage is not null)
        {
            installation = Directory.CreateTempSubdirectory("fleet-test-");
            UtilCS.CopyDirectory(package, installation.FullName);
            package = installation.FullName;
            changePackage(package);
        }

        Host = TestHost.Create(folders => new EngineServices
        {
            Folders = folders with { Package = package },
            StartHooks = [Define.NameLayers, BundleLibrary.Start],
        });
    }

    public TestHost Host { get; }

    public LocalServices Local { get; }

    /// <summary>The requests that the login proxy and the login site have answered.</summary>
    public ConcurrentQueue<LoginRequestHttpDataFormat> Asked { get; } = new();

    /// <summary>The text of the box in front; "" without one.</summary>
    public static string Box => FindLabel("TextMsg");

    /// <summary>Open boxes, those behind the first one included.</summary>
    public static int BoxCount
    {
        get
        {
            var buttons = new List<Button>();
            MainLoader.Instance?.UIRoot?.GetComponentsInChildren(buttons, includeInactive: true);
            return buttons.Count(static button => button.Name == "BtnRight");
        }
    }

    public static bool IsInGame => Main.m_haveInit;

    /// <summary>Runs frames until something has come that takes real time.</summary>
    public void Until(Func<bool> condition, double secondsPerFrame = 0.001) => Host.Until(condition, secondsPerFrame);

    /// <summary>Waits for a box with a text of the start, and answers all that it says.</summary>
    public string UntilBox(int text)
    {
        Until(() => Box.Length > 0);
        Assert.StartsWith(LocalTextConfig.GetText(text).Split('{')[0], Box);
        return Box;
    }

    /// <summary>Logs in at the login panel, as players do, and goes on into the lobby.</summary>
    public void LogIn(string account = "captain", string password = "stars")
    {
        Confirm(account, password);
        Enter();
    }

    /// <summary>Gives a name and a password to the login panel.</summary>
    public void Confirm(string account, string password)
    {
        UntilShown("BtnSDKAccount");
        Press("BtnSDKAccount");
        UntilShown("IFPassword");
        Type("IFAccount", account);
        Type("IFPassword", password);
        Press("BtnConfirm");
    }

    /// <summary>Goes from the login panel into the lobby, until its scripts know the player.</summary>
    public void Enter()
    {
        PressEnter();
        Until(static () => CSharpCallLuaPort.Instance.IsInit, 1.0 / 60.0);
    }

    /// <summary>Presses the button on the login panel once the login site has accepted the account.</summary>
    public void PressEnter()
    {
        UntilShown("BtnEnterLobby");
        Until(static () => LoginManager.m_isLogined);
        Press("BtnEnterLobby");
    }

    public void UntilShown(string name) => Until(() => Find(name) is not null);

    public static void Type(string field, string text) => Find(field)!.GetComponent<InputField>()!.Text = text;

    public static string Read(string field) => Find(field)!.GetComponent<InputField>()!.Text;

    public static void Press(string button) =>
        Find(button)!.GetComponent<Button>()!.Click();

    public static string FindLabel(string name) => Find(name)?.GetComponent<Label>()?.Text ?? "";

    public void Dispose()
    {
        // A program that quits leaves the scripts alone.
        CSharpCallLuaPort.Instance.Destroy();
        LuaManager.Instance.Destroy();
        MessageBox.Dispose();
        Device.ReachabilityOverride = null;
        Download.RetryPause = TimeSpan.FromSeconds(1);
        (Download.Permit4gDownload, Download.IsDownloadPause) = (false, false);
        MainLoader.Launch = new LaunchSettings();
        (XmlSetting.Instance.haveInit, XmlSetting.Instance.isLog) = (false, true);
        Versions.Clear();
        Local.Dispose();
        Host.Dispose();
        installation?.Delete(recursive: true);
    }

    private static SceneObject? Find(string name) =>
        MainLoader.Instance?.UIRoot.FindChildCustom(name, includeInactive: false);
}
