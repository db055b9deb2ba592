using System.Diagnostics;
using FleetClient.LocalServer;
using FleetEngine;
using vorpack;

namespace FleetClient.Bench;

/// <summary>The whole game with its own servers, run frame by frame. Needs the built content.</summary>
internal sealed class GameRig : IDisposable
{
    public const string Password = "benchmark";
    private static readonly string packageFolder = Folders.FindPackage();

    private readonly TemporaryFolder temporaryFolder = new();
    private readonly LocalServers localServices = new(Path.Combine(packageFolder, "..", "server"));

    /// <param name="createServices">Creates the engine services, for example with a window. Null runs without a window.</param>
    public GameRig(Func<Folders, EngineServices>? createServices = null)
    {
        MainLoader.Launch = localServices.Launch with { ShowsSplash = false, ShowsTutorial = false };
        var folders = Folders.CreateSubfolders(temporaryFolder.Path) with { Package = packageFolder };
        Engine = new EngineHost((createServices?.Invoke(folders) ?? new EngineServices { Folders = folders }) with
        {
            StartHooks = [Define.RegisterAllLayers, BundleLibrary.Start],
        });
    }

    public static bool HasContent => File.Exists(Path.Combine(packageFolder, ApplicationAssets.PackageFile));

    public EngineHost Engine { get; }

    public void WaitForLogin() =>
        WaitUntil(static () => LoginCtrl.Instance?.GetNormalLPState() == NormalLPStateEnum.LoginLoginServer);

    /// <summary>Logs in and enters the lobby. The login screen must be open.</summary>
    /// <param name="secondsPerFrame">
    /// Frame time. Use a larger value if the game is drawn, because new players first see a film.
    /// </param>
    public void LogIn(double secondsPerFrame = 0.001)
    {
        LoginCtrl.Instance!.SendAccountAuthentication("client", Password, isShowTips: false);
        WaitUntil(static () => LoginManager.m_isLogined, secondsPerFrame);
        LoginCtrl.Instance.EnterLobby();
        WaitUntil(static () => CSharpCallLuaPort.Instance.IsInit, secondsPerFrame);
        Player.Instance.SetDynamicFrameRateStatus(isDisabled: true); // without input, only every third frame would be drawn
    }

    public void WaitUntil(Func<bool> condition, double secondsPerFrame = 0.001)
    {
        var start = Stopwatch.GetTimestamp();
        while (!condition())
        {
            Engine.RunFrames(1, secondsPerFrame);
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > 60)
            {
                throw new TimeoutException("The game doesn't go on.");
            }
        }
    }

    public void Dispose()
    {
        CSharpCallLuaPort.Instance.Destroy();
        LuaManager.Instance.Destroy();
        MainLoader.Launch = new LaunchSettings();
        XmlSetting.Instance.haveInit = false;
        Versions.Clear();
        Engine.Dispose();
        localServices.Dispose();
        temporaryFolder.Dispose();
    }
}
