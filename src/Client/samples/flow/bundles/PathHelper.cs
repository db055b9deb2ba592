using FleetEngine;

namespace Orv;

/// <summary>Where the samples' bundles lie.</summary>
public static class PathHelper
{
    /// <summary>What was installed with the application.</summary>
    public static string AppResPath => Folders.Package;

    public static string AppResPath4Web => Folders.Package;

    /// <summary>What replaces it: on phones files may come later.</summary>
    public static string AppHotfixResPath => OperatingSystem.IsAndroid() || OperatingSystem.IsIOS()
        ? $"{Folders.Persistent}/{App.ProductName}/" : AppResPath;

    private static Folders Folders => EngineHost.Current.Services.Folders;

    /// <summary>The file of a bundle, the newer one first.</summary>
    internal static string FindBundle(string name)
    {
        var newer = Path.Combine(AppHotfixResPath, name);
        return File.Exists(newer) ? newer : Path.Combine(AppResPath, name);
    }
}
