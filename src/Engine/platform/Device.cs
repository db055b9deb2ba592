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
    private static readonly Lazy<string> CpuName = new(() => ReadCpu("model name"));

    /// <summary>Takes the place of the real state, so that every answer can be tried.</summary>
    public static Reachability? ReachabilityOverride { get; set; }

    public static Reachability Reachability =>
        ReachabilityOverride ?? (HasNetwork() ? Reachability.Other : Reachability.None);

    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>0 when the system does not tell.</summary>
    public static int ProcessorMegahertz =>
        float.TryParse(ReadCpu("cpu MHz"), System.Globalization.CultureInfo.InvariantCulture, out var value)
            ? (int)value
            : 0;

    /// <summary>The name the graphics driver gives; "" without an engine.</summary>
    public static string GraphicsName => EngineHost.IsRunning ? EngineHost.Current.Services.Graphics.Name : "";

    public static string Model => CpuName.Value is { Length: > 0 } name ? name : RuntimeInformation.OSArchitecture.ToString();

    public static string OperatingSystemName => RuntimeInformation.OSDescription;

    private static bool HasNetwork()
    {
        try
        {
            return NetworkInterface.GetIsNetworkAvailable();
        }
        catch (NetworkInformationException)
        {
            return true;
        }
    }

    private static string ReadCpu(string key)
    {
        const string Source = "/proc/cpuinfo";
        var line = File.Exists(Source) ? File.ReadLines(Source).FirstOrDefault(line => line.StartsWith(key)) : null;
        return line?[(line.IndexOf(':') + 1)..].Trim() ?? "";
    }
}
