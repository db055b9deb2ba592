namespace FleetEngine.Desktop;

/// <summary>
/// Switches off the shader cache of the Linux graphics driver (Mesa) if the disk is nearly full. Apply before opening the
/// window. The driver writes the cache through mapped memory, which ends the program when the disk has no space for it.
/// </summary>
internal static class ShaderCacheSettings
{
    private const long MinFreeBytes = 100 << 20;

    public static void Apply()
    {
        if (OperatingSystem.IsLinux() && Device.GetFreeDiskBytes(FindCacheFolder()) < MinFreeBytes)
        {
            SoftwareRendererSettings.SetEnvironmentVariable("MESA_SHADER_CACHE_DISABLE", "true", overwrites: 0);
        }
    }

    /// <summary>Returns the folder in which the driver creates its cache, or the home folder if that is still missing.</summary>
    private static string FindCacheFolder()
    {
        var homeFolder = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        var folder = Environment.GetEnvironmentVariable("MESA_SHADER_CACHE_DIR")
            ?? Environment.GetEnvironmentVariable("XDG_CACHE_HOME") ?? Path.Combine(homeFolder, ".cache");
        return Directory.Exists(folder) ? folder : homeFolder;
    }
}
