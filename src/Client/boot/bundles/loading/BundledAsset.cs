using FleetEngine;

namespace vorpack;

/// <summary>An asset in a bundle. Opens the bundle and all its dependencies first.</summary>
public sealed class BundledAsset : Asset
{
    private Dependencies? dependencies;
    private LoadRequest<EngineObject>? request;
    private LoadRequest<IReadOnlyList<EngineObject>>? parts;

    public static BundledAsset Create(string path, Type type) => new() { pathOrURL = path, type = type };

    protected internal override void LoadImmediate()
    {
        if (isDone)
        {
            return;
        }

        if (dependencies is null)
        {
            Finish("dependencies == null");
            return;
        }

        dependencies.LoadImmediate();
        if (dependencies.assetBundle is { } bundle)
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
        dependencies = Dependencies.Load(pathOrURL);
        status = LoadableStatus.DependentLoading;
    }

    protected override void OnUpdate()
    {
        if (status == LoadableStatus.DependentLoading)
        {
            progress = dependencies!.progress * 0.5f;
            if (!dependencies.isDone)
            {
                return;
            }

            if (dependencies.assetBundle is { } bundle)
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
            progress = 0.5f + (request?.Progress ?? parts!.Progress) * 0.5f;
            if (request?.IsDone ?? parts!.IsDone)
            {
                Take();
            }
        }
    }

    protected override void OnUnload()
    {
        dependencies?.ReleaseIfLoaded();
        (dependencies, request, parts, asset, subAssets) = (null, null, null, null, null);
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
            request ??= bundle.LoadAsync(pathOrURL, type);
        }
    }

    /// <summary>Takes the asset from the opened bundle. Blocks until it is loaded.</summary>
    private void Take()
    {
        if (parts is not null)
        {
            subAssets = parts.Result is { Count: > 0 } all ? [.. all] : null;
            Finish(subAssets is null ? "subAssets == null" : null);
        }
        else
        {
            OnLoaded(request!.Result);
        }

        if (error.Length > 0)
        {
            dependencies!.DiscardDamaged();
        }
    }
}
