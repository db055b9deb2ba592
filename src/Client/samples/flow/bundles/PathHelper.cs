using FleetEngine;

namespace Orv;

/// <summary>Folders of the samples' bundles.</summary>
public static class PathHelper
{
    /// <summary>Folder installed with the application.</summary>
    public static string AppResPath => Folders.Package;

    public static string AppResPath4Web => Folders.Package;

    /// <summary>Folder for updated bundles. Only on phones is it a separate folder.</summary>
    public static string AppHotfixResPath => OperatingSystem.IsAndroid() || OperatingSystem.IsIOS()
        ? $"{Folders.Persistent}/{App.ProductName}/" : AppResPath;

    private static Folders Folders => EngineHost.Current.Services.Folders;

    /// <summary>Path of a bundle file. Updated files are preferred.</summary>
    internal static string FindBundle(string name)
    {
        var updatedPath = Path.Combine(AppHotfixResPath, name);
        return File.Exists(updatedPath) ? updatedPath : Path.Combine(AppResPath, name);
    }
}
