/*
 * Converts bundle names and turns the engine's load requests into awaitable tasks. The converted
 * names are kept in dictionaries of ResourcesComponent, so the conversions need a living instance
 * and throw before its Awake and after its Dispose. The loading methods don't use that component
 * and register nothing; the caller owns the opened bundle.
 */
using FleetEngine;

namespace Orv;

/// <summary>Cached conversions of bundle names, and asynchronous loading of bundles and assets.</summary>
public static class AssetBundleHelper
{
    private const string Ending = ".bundle";

    private static ResourcesComponent Resources => ResourcesComponent.Instance
        ?? throw new InvalidOperationException("There is no ResourcesComponent yet.");

    public static string IntToString(this int value) =>
        GetOrAdd(Resources.IntToStringDict, value, static value => $"{value}");

    /// <summary>Returns the file name of a bundle.</summary>
    public static string StringToAB(this string value) =>
        GetOrAdd(Resources.StringToABDict, value, static value => value + Ending);

    /// <summary>
    /// For example, 12 becomes "12" and then "12.bundle"; both steps are cached.
    /// </summary>
    public static string IntToAB(this int value) => value.IntToString().StringToAB();

    /// <summary>
    /// The name of the manifest bundle keeps its capitals, because ResourcesComponent puts it into
    /// this dictionary beforehand.
    /// </summary>
    public static string BundleNameToLower(this string value) =>
        GetOrAdd(Resources.BundleNameToLowerDict, value, static value => value.ToLowerInvariant());

    /// <summary>Opens a bundle. Null if that fails.</summary>
    public static OrvTask<Bundle?> EngineLoadBundleAsync(string path) => ToTask(Bundle.OpenAsync(path));

    /// <summary>
    /// A request without a result gives an empty array instead of null.
    /// </summary>
    public static async OrvTask<EngineObject[]> EngineLoadAssetAsync(Bundle bundle) =>
        [.. await ToTask(bundle.LoadAllAsync(typeof(EngineObject))) ?? []];

    private static OrvTask<T?> ToTask<T>(LoadRequest<T> request)
        where T : class
    {
        var task = OrvTask<T?>.Create(fromPool: true);
        // The result is read only on completion and passed on as it is, so a null result reaches
        // the awaiting code.
        request.Completed += () => task.SetResult(request.Result);
        return task;
    }

    private static string GetOrAdd<T>(Dictionary<T, string> cache, T value, Func<T, string> create)
        where T : notnull
    {
        if (!cache.TryGetValue(value, out var result))
        {
            cache.Add(value, result = create(value));
        }

        return result;
    }
}
