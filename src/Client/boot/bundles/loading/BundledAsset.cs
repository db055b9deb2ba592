/*
 * Loads one asset, or the asset with its parts, in two stages: Dependencies opens the bundles,
 * then a request reads from the bundle that contains the asset. OnLoad starts the first stage;
 * OnUpdate moves status from DependentLoading to Loading and finishes once the request is done.
 * LoadImmediate runs the same stages at once, blocking, and can take over a request that OnUpdate
 * began. Both paths end in FinishFromBundle if the bundle opened.
 */
using FleetEngine;

namespace vorpack;

/// <summary>An asset in a bundle. Opens the bundle and all its dependencies first.</summary>
public sealed class BundledAsset : Asset
{
    private Dependencies? dependencies;
    private LoadRequest<EngineObject>? assetRequest;
    private LoadRequest<IReadOnlyList<EngineObject>>? partsRequest;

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
            FinishFromBundle();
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
            // Opening bundles fills the first half, so a request at 0.4 gives 0.5 + 0.4 * 0.5 =
            // 0.7.
            progress = 0.5f + (assetRequest?.Progress ?? partsRequest!.Progress) * 0.5f;
            if (assetRequest?.IsDone ?? partsRequest!.IsDone)
            {
                FinishFromBundle();
            }
        }
    }

    protected override void OnUnload()
    {
        dependencies?.ReleaseIfLoaded();
        (dependencies, assetRequest, partsRequest, asset, subAssets) = (null, null, null, null, null);
        base.OnUnload();
    }

    /// <summary>
    /// Reads isSubAssets this late because LoadWithSubAssetsAsync sets it only after Load was
    /// called. An existing request is kept, so LoadImmediate doesn't start a second one.
    /// </summary>
    private void Request(FleetEngine.Bundle bundle)
    {
        if (isSubAssets)
        {
            partsRequest ??= bundle.LoadWithPartsAsync(pathOrURL, type);
        }
        else
        {
            assetRequest ??= bundle.LoadAsync(pathOrURL, type);
        }
    }

    /// <summary>Takes the asset from the opened bundle. Blocks until it is loaded.</summary>
    private void FinishFromBundle()
    {
        if (partsRequest is not null)
        {
            // An empty list counts as a failure, like a missing asset.
            subAssets = partsRequest.Result is { Count: > 0 } loadedParts ? [.. loadedParts] : null;
            Finish(subAssets is null ? "subAssets == null" : null);
        }
        else
        {
            OnLoaded(assetRequest!.Result);
        }

        // Checked after finishing, when error is set. Only bundles reported as damaged lose their
        // files.
        if (error.Length > 0)
        {
            dependencies!.DeleteCorruptBundles();
        }
    }
}
