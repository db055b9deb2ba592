namespace vorpack;

/// <summary>A scene in a bundle. All bundles that it needs are opened first and stay open with it.</summary>
public sealed class BundledScene : Scene
{
    private Dependencies? _dependencies;

    protected override void OnLoad()
    {
        PrepareToLoad();
        _dependencies = Dependencies.Load(pathOrURL);
        status = LoadableStatus.DependentLoading;
        if (mustCompleteOnNextFrame)
        {
            _dependencies.LoadImmediate();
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
            progress = _dependencies!.progress * 0.5f;
            if (_dependencies.isDone)
            {
                Begin();
            }
        }
    }

    protected override void OnUnload()
    {
        _dependencies?.ReleaseIfLoaded();
        _dependencies = null;
        base.OnUnload();
    }

    private void Begin()
    {
        if (_dependencies!.assetBundle is null)
        {
            Finish("assetBundle == null");
            return;
        }

        status = LoadableStatus.Loading;
        LoadScene();
    }
}
