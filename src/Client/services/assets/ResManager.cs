using System.Collections;
using vorpack;

namespace FleetClient;

/// <summary>The way of the client and its scripts to assets and scenes, by project path. Main thread only.</summary>
public sealed class ResManager : BaseManager<ResManager>
{
    private const string AddressKey = "ResUrl";

    private CoroutineHandler? initVersionsCH;

    /// <summary>
    /// Reads the versions of the content again, with the content server's address from the preferences. The start has
    /// done that already, so only scripts and tools call this; after a failure it can be called again.
    /// </summary>
    public void Init()
    {
        if (initVersionsCH is not null)
        {
            return;
        }

        var address = PlayerPrefsUtil.GetString(AddressKey);
        Downloader.DownloadURL =
            $"{(address.Length > 0 ? address : XmlSetting.Instance.defaultResUrl)}ResServer{XmlSetting.Instance.sid}/";
        initVersionsCH = CoroutineEx.Start(InitVersions());
    }

    public override void Destroy()
    {
        initVersionsCH?.Stop();
        initVersionsCH = null;
        m_isInit = false;
    }

    /// <summary>Loads an asset within the call; null when the content holds none of this path.</summary>
    public Asset? LoadAsset(string path, Type type) => Asset.Load(path, type);

    /// <summary>The same for scripts' files.</summary>
    public Asset? LoadLuaAsset(string path, Type type) => LoadAsset(path, type);

    /// <summary>Starts to load an asset; the callback is told when that has ended, well or not.</summary>
    public Asset? LoadAssetAsync(string path, Type type, Action<Asset>? cb) => Asset.LoadAsync(path, type, cb);

    /// <summary>Starts to load a scene, in the place of the loaded ones or beside them.</summary>
    /// <exception cref="FileNotFoundException">There is no scene of this path.</exception>
    public Scene LoadAsyncScene(string assetPath, Action<Scene>? completed, bool additive = false) =>
        Scene.LoadAsync(assetPath, completed, additive);

    private IEnumerator InitVersions()
    {
        var operation = Versions.InitializeAsync(XmlSetting.Instance.hotUpdate);
        yield return operation;
        m_isInit = operation.status == OperationStatus.Success;
        if (!m_isInit)
        {
            Logger.LogErrorUnlimited($"Res Init Versions fail : {operation.error}, {Downloader.DownloadURL}");
            initVersionsCH = null;
        }
    }
}
