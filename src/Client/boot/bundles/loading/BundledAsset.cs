using FleetEngine;

namespace vorpack;

/// <summary>An asset in a bundle. All bundles that it needs are opened first.</summary>
public sealed class BundledAsset : Asset
{
    private Dependencies? _dependencies;
    private LoadRequest<EngineObject>? _request;
    private LoadRequest<IReadOnlyList<EngineObject>>? parts;

    public static BundledAsset Create(string path, Type type) => new() { pathOrURL = path, type = type };

    protected internal override void LoadImmediate()
    {
        if (isDone)
        {
            return;
        }

        if (_dependencies is null)
        {
            Finish("dependencies == null");
            return;
        }

        _dependencies.LoadImmediate();
        if (_dependencies.assetBundle is { } bundle)
        {
            Request(bundle);
            Take();
        }
        else
        {
            Finish("dependencies.assetBundle == null");
        }
    }

    protected override void OnLoad()
    {
        _dependencies = Dependencies.Load(pathOrURL);
        status = LoadableStatus.DependentLoading;
    }

    protected override void OnUpdate()
    {
        if (status == LoadableStatus.DependentLoading)
        {
            progress = _dependencies!.progress * 0.5f;
            if (!_dependencies.isDone)
            {
                return;
            }

            if (_dependencies.assetBundle is { } bundle)
            {
                Request(bundle);
                status = LoadableStatus.Loading;
            }
            else
            {
                Finish("assetBundle == null");
            }
        }
        else if (status == LoadableStatus.Loading)
        {
            progress = 0.5f + (_request?.Progress ?? parts!.Progress) * 0.5f;
            if (_request?.IsDone ?? parts!.IsDone)
            {
                Take();
            }
        }
    }

    protected override void OnUnload()
    {
        _dependencies?.ReleaseIfLoaded();
        (_dependencies, _request, parts, asset, subAssets) = (null, null, null, null, null);
        base.OnUnload();
    }

    private void Request(FleetEngine.Bundle bundle)
    {
        if (isSubAssets)
        {
            parts ??= bundle.LoadWithPartsAsync(pathOrURL, type);
        }
        else
        {
            _request ??= bundle.LoadAsync(pathOrURL, type);
        }
    }

    /// <summary>Takes what was asked for, waiting for it if need be.</summary>
    private void Take()
    {
        if (parts is not null)
        {
            subAssets = parts.Result is { Count: > 0 } all ? [.. all] : null;
            Finish(subAssets is null ? "subAssets == null" : null);
        }
        else
        {
            OnLoaded(_request!.Result);
        }

        if (error.Length > 0)
        {
            _dependencies!.DiscardDamaged();
        }
    }
}
