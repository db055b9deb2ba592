namespace vorpack;

public enum LoadableStatus
{
    Wait = 0,
    Loading = 1,

    /// <summary>Waiting for the bundles that the asset depends on.</summary>
    DependentLoading = 2,
    SuccessToLoad = 3,
    FailedToLoad = 4,
    Unloaded = 5,
    Downloading = 6,
}
