using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace FleetEngine;

public enum Reachability
{
    None,

    /// <summary>Mobile network, where data may cost money.</summary>
    Mobile,

    /// <summary>Any other connection.</summary>
    Other,
}

/// <summary>Hardware and system information.</summary>
public static class Device
{
    private const string MaxFrequencyFile = "/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq";

    private static long? lastNetworkCheck;
    private static bool hasNetwork;

    private static readonly Lazy<string> cpuName = new(() => ReadCpuInfo("model name"));

    /// <summary>Replaces the detected network state, for tests. Null uses the real one.</summary>
    public static Reachability? ReachabilityOverride { get; set; }

    public static Reachability Reachability =>
        ReachabilityOverride ?? (HasNetwork() ? Reachability.Other : Reachability.None);

    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>Maximum frequency, or the current one if the maximum is unknown. 0 if neither is available.</summary>
    public static int ProcessorMegahertz =>
        File.Exists(MaxFrequencyFile) && int.TryParse(File.ReadAllText(MaxFrequencyFile), out var kilohertz)
            ? kilohertz / 1000
            : float.TryParse(ReadCpuInfo("cpu MHz"), System.Globalization.CultureInfo.InvariantCulture, out var value)
                ? (int)value
                : 0;

    /// <summary>Name reported by the graphics driver; empty if no engine is running.</summary>
    public static string GraphicsName => EngineHost.IsRunning ? EngineHost.Current.Services.Graphics.Name : "";

    public static string Model =>
        cpuName.Value is { Length: > 0 } name ? name : RuntimeInformation.OSArchitecture.ToString();

    public static string OperatingSystemName => RuntimeInformation.OSDescription;

    /// <summary>Free space on the disk that holds the folder; <see cref="long.MaxValue"/> if unknown.</summary>
    public static long GetFreeDiskBytes(string folder)
    {
        try
        {
            return new DriveInfo(folder).AvailableFreeSpace;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return long.MaxValue;
        }
    }

    /// <summary>
    /// True if the machine has a network connection. Cached for half a second, because the system call is slow and some
    /// callers ask every frame.
    /// </summary>
    private static bool HasNetwork()
    {
        if (lastNetworkCheck is { } lastCheck && Stopwatch.GetElapsedTime(lastCheck).TotalSeconds < 0.5)
        {
            return hasNetwork;
        }

        try
        {
            hasNetwork = NetworkInterface.GetIsNetworkAvailable();
        }
        catch (NetworkInformationException)
        {
            hasNetwork = true;
        }

        lastNetworkCheck = Stopwatch.GetTimestamp();
        return hasNetwork;
    }

    private static string ReadCpuInfo(string key)
    {
        const string Source = "/proc/cpuinfo";
        var line = File.Exists(Source) ? File.ReadLines(Source).FirstOrDefault(line => line.StartsWith(key)) : null;
        return line?[(line.IndexOf(':') + 1)..].Trim() ?? "";
    }
}
