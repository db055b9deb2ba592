namespace FleetClient;

/// <summary>Opens and closes the loading screen when other code raises the events for it.</summary>
public sealed class LoadingMgr : BaseSingleton<LoadingMgr>
{
    public void Init() => AddOrRemoveListeners(isAdd: true);

    public void OpenLoading(LoadingDefine.LoadingArgs args) =>
        UIManagerCS.Instance.Open(PanelIdEnum.Loading, isAsync: false, args);

    public void CloseLoading() => UIManagerCS.Instance.Close(PanelIdEnum.Loading);

    public override void Destroy() => AddOrRemoveListeners(isAdd: false);

    private void AddOrRemoveListeners(bool isAdd)
    {
        UIEvents.OpenLoading.Listen(OpenLoading, isAdd);
        UIEvents.CloseLoading.Listen(CloseLoading, isAdd);
    }
}
