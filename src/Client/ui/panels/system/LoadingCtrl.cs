namespace FleetClient;

/// <summary>Stores the last options of the loading screen.</summary>
public sealed class LoadingCtrl : BaseCtrlSingleton<LoadingCtrl>
{
    private LoadingDefine.LoadingArgs? loadingArgs;

    public LoadingDefine.LoadingArgs? GetLoadingArgs() => loadingArgs;

    public override void SetParm<T>(T value) => loadingArgs = value as LoadingDefine.LoadingArgs;
}
