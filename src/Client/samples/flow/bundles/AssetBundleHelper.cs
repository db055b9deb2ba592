using FleetEngine;

namespace Orv;

/// <summary>Cached conversions of bundle names, and asynchronous loading of bundles and assets.</summary>
public static class AssetBundleHelper
{
    private const string Ending = ".bundle";

    private static ResourcesComponent Memory => ResourcesComponent.Instance
        ?? throw new InvalidOperationException("There is no ResourcesComponent yet.");

    public static string IntToString(this int value) =>
        Remember(Memory.IntToStringDict, value, static value => $"{value}");

    /// <summary>Returns the file name of a bundle.</summary>
    public static string StringToAB(this string value) =>
        Remember(Memory.StringToABDict, value, static value => value + Ending);

    public static string IntToAB(this int value) => value.IntToString().StringToAB();

    public static string BundleNameToLower(this string value) =>
        Remember(Memory.BundleNameToLowerDict, value, static value => value.ToLowerInvariant());

    /// <summary>Opens a bundle. Null if that fails.</summary>
    public static OrvTask<Bundle?> EngineLoadBundleAsync(string path) => Await(Bundle.OpenAsync(path));

    public static async OrvTask<EngineObject[]> EngineLoadAssetAsync(Bundle bundle) =>
        [.. await Await(bundle.LoadAllAsync(typeof(EngineObject))) ?? []];

    private static OrvTask<T?> Await<T>(LoadRequest<T> request)
        where T : class
    {
        var task = OrvTask<T?>.Create(fromPool: true);
        request.Completed += () => task.SetResult(request.Result);
        return task;
    }

    private static string Remember<T>(Dictionary<T, string> known, T value, Func<T, string> make)
        where T : notnull
    {
        if (!known.TryGetValue(value, out var result))
        {
            known.Add(value, result = make(value));
        }

        return result;
    }
}
