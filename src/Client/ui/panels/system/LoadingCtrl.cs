namespace FleetClient;

/// <summary>Stores the options with which the loading screen was last opened.</summary>
public sealed class LoadingCtrl : BaseCtrlSingleton<LoadingCtrl>
{
    private LoadingDefine.LoadingArgs? loadingArgs;

    public LoadingDefine.LoadingArgs? GetLoadingArgs() => loadingArgs;

    public override void SetParm<T>(T value) => loadingArgs = value as LoadingDefine.LoadingArgs;
}
