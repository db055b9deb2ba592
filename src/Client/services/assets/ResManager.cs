using System.Collections;
using vorpack;

namespace FleetClient;

/// <summary>Loads assets and scenes by project path, for the client and its scripts. Main thread only.</summary>
public sealed class ResManager : BaseManager<ResManager>
{
    private const string ContentUrlKey = "ResUrl";

    private CoroutineHandler? initVersionsRoutine;

    /// <summary>
    /// Reloads the content versions, using the content server address from the preferences. The start has already loaded
    /// them, so only scripts and tools call this. Can be called again after a failure.
    /// </summary>
    public void Init()
    {
        if (initVersionsRoutine is not null)
        {
            return;
        }

        var contentUrl = PlayerPrefsUtil.GetString(ContentUrlKey);
        Downloader.DownloadURL =
            $"{(contentUrl.Length > 0 ? contentUrl : XmlSetting.Instance.defaultResUrl)}ResServer{XmlSetting.Instance.sid}/";
        initVersionsRoutine = CoroutineEx.Start(InitVersions());
    }

    public override void Destroy()
    {
        initVersionsRoutine?.Stop();
        initVersionsRoutine = null;
        m_isInit = false;
    }

    /// <summary>Loads an asset synchronously. Null if the path doesn't exist in the content.</summary>
    public Asset? LoadAsset(string path, Type type) => Asset.Load(path, type);

    /// <summary>Loads a script file, exactly like <see cref="LoadAsset"/>.</summary>
    public Asset? LoadLuaAsset(string path, Type type) => LoadAsset(path, type);

    /// <summary>Loads an asset asynchronously. The callback also runs if the load failed.</summary>
    public Asset? LoadAssetAsync(string path, Type type, Action<Asset>? onLoaded) => Asset.LoadAsync(path, type, onLoaded);

    /// <summary>
    /// Loads a scene asynchronously, replacing the loaded scenes unless <paramref name="isAdditive"/> is true.
    /// </summary>
    /// <exception cref="FileNotFoundException">The path doesn't exist in the content.</exception>
    public Scene LoadAsyncScene(string assetPath, Action<Scene>? onCompleted, bool isAdditive = false) =>
        Scene.LoadAsync(assetPath, onCompleted, isAdditive);

    private IEnumerator InitVersions()
    {
        var operation = Versions.InitializeAsync(XmlSetting.Instance.hotUpdate);
        yield return operation;
        m_isInit = operation.status == OperationStatus.Success;
        if (!m_isInit)
        {
            Logger.LogErrorUnlimited($"Res Init Versions fail : {operation.error}, {Downloader.DownloadURL}");
            initVersionsRoutine = null;
        }
    }
}
