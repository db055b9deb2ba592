using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace FleetEngine;

public enum Reachability
{
    None,

    /// <summary>Over the mobile network, where transfers may cost money.</summary>
    Mobile,

    /// <summary>Any other way.</summary>
    Other,
}

/// <summary>What the machine is and can do.</summary>
public static class Device
{
    private const string HighestFrequency = "/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq";

    private static long? networkAsked;
    private static bool hasNetwork;

    private static readonly Lazy<string> CpuName = new(() => ReadCpu("model name"));

    /// <summary>Takes the place of the real state, so that every answer can be tried.</summary>
    public static Reachability? ReachabilityOverride { get; set; }

    public static Reachability Reachability =>
        ReachabilityOverride ?? (HasNetwork() ? Reachability.Other : Reachability.None);

    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>
    /// The highest frequency, or the present one where only that is known; 0 when the system tells neither.
    /// </summary>
    public static int ProcessorMegahertz =>
        File.Exists(HighestFrequency) && int.TryParse(File.ReadAllText(HighestFrequency), out var kilohertz)
            ? kilohertz / 1000
            : float.TryParse(ReadCpu("cpu MHz"), System.Globalization.CultureInfo.InvariantCulture, out var value)
                ? (int)value
                : 0;

    /// <summary>The name the graphics driver gives; "" without an engine.</summary>
    public static string GraphicsName => EngineHost.IsRunning ? EngineHost.Current.Services.Graphics.Name : "";

    public static string Model =>
        CpuName.Value is { Length: > 0 } name ? name : RuntimeInformation.OSArchitecture.ToString();

    public static string OperatingSystemName => RuntimeInformation.OSDescription;

    /// <summary>The room that is left on the disk of a folder; more than anybody needs where nobody knows.</summary>
    public static long FreeDiskBytes(string folder)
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

    /// <summary>Some ask in every frame, and the answer takes a while, so it holds for half a second.</summary>
    private static bool HasNetwork()
    {
        if (networkAsked is { } asked && Stopwatch.GetElapsedTime(asked).TotalSeconds < 0.5)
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

        networkAsked = Stopwatch.GetTimestamp();
        return hasNetwork;
    }

    private static string ReadCpu(string key)
    {
        const string Source = "/proc/cpuinfo";
        var line = File.Exists(Source) ? File.ReadLines(Source).FirstOrDefault(line => line.StartsWith(key)) : null;
        return line?[(line.IndexOf(':') + 1)..].Trim() ?? "";
    }
}
