namespace vorpack;

/// <summary>
/// A scene in a bundle. Opens the bundle and its dependencies first, and keeps them open until the scene is unloaded.
/// </summary>
public sealed class BundledScene : Scene
{
    private Dependencies? dependencies;

    protected override void OnLoad()
    {
        PrepareToLoad();
        dependencies = Dependencies.Load(pathOrURL);
        status = LoadableStatus.DependentLoading;
        if (mustCompleteOnNextFrame)
        {
            dependencies.LoadImmediate();
            Begin();
        }
    }

    protected override void OnUpdate()
    {
        if (status == LoadableStatus.Loading)
        {
            UpdateLoading();
        }
        else if (status == LoadableStatus.DependentLoading)
        {
            progress = dependencies!.progress * 0.5f;
            if (dependencies.isDone)
            {
                Begin();
            }
        }
    }

    protected override void OnUnload()
    {
        dependencies?.ReleaseIfLoaded();
        dependencies = null;
        base.OnUnload();
    }

    private void Begin()
    {
        // Another main scene was requested in the meantime, so this one must not replace it.
        if (loadSceneMode == LoadSceneMode.Single && main != this)
        {
            Finish();
            return;
        }

        if (dependencies!.assetBundle is null)
        {
            Finish("assetBundle == null");
            return;
        }

        status = LoadableStatus.Loading;
        LoadScene();
    }
}
