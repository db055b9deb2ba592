using System.Globalization;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Rates the device from 0 (weakest) to 4 and chooses the initial graphics quality. Unknown ratings are -1 and ignored.
/// </summary>
public static partial class QualityHelper
{
    public const int MaxQualityLevel = 4;

    private const int UnknownLevel = -1;

    /// <summary>True if the last check found a graphics processor that is too old.</summary>
    public static bool IsGpuNotSupported { get; private set; }

    public static string DeviceGPUName { get; private set; } = "";

    public static string DeviceGPUGroup { get; private set; } = "";

    public static int DeviceGPULevel { get; private set; } = UnknownLevel;

    public static int DeviceCPULevel { get; private set; } = UnknownLevel;

    public static int DeviceMemoryLevel { get; private set; } = UnknownLevel;

    public static int DeviceLevel { get; private set; } = UnknownLevel;

    /// <summary>Returns the recommended quality: 0 low, 1 medium, 2 high.</summary>
    public static int CheckDeviceQuality()
    {
        DeviceLevel = CheckAndroidDevice();
        return DeviceLevel switch
        {
            <= 1 => 0,
            2 => 1,
            _ => 2,
        };
    }

    /// <summary>Returns the lowest rating of memory, processor and graphics. Also used for desktops.</summary>
    public static int CheckAndroidDevice()
    {
        DeviceMemoryLevel = CheckAndroidMemory(Device.MemoryMegabytes);

        // Some systems don't report the frequency. That doesn't mean the processor is slow.
        DeviceCPULevel = Device.ProcessorMegahertz is > 0 and var frequency
            ? CheckAndroidCpu(frequency, Device.ProcessorCount)
            : UnknownLevel;
        DeviceGPUName = Device.GraphicsName;
        DeviceGPULevel = CheckAndroidGpu(DeviceGPUName);
        return Weakest(DeviceMemoryLevel, DeviceCPULevel, DeviceGPULevel);
    }

    public static int CheckAndroidMemory(int memoryMegabytes) => memoryMegabytes switch
    {
        < 3500 => 0,
        < 4500 => 2,
        _ => 4,
    };

    /// <summary>Rates an Android processor from 0 (weakest) to 4.</summary>
    /// <param name="frequencyMegahertz">Frequency in megahertz.</param>
    /// <param name="coreCount">Number of cores.</param>
    public static int CheckAndroidCpu(int frequencyMegahertz, int coreCount) => frequencyMegahertz switch
    {
        _ when coreCount < 4 => 0,
        < 1599 => 0,
        < 1899 => 1,
        < 2399 => 2,
        < 2799 => 3,
        _ => 4,
    };

    public static int CheckIOSDevice()
    {
        DeviceGPUName = Device.GraphicsName;
        DeviceGPULevel = CheckIOSGpu(DeviceGPUName);
        DeviceMemoryLevel = CheckIOSMemory(Device.MemoryMegabytes);
        return DeviceGPULevel >= 0 ? Math.Min(DeviceGPULevel, DeviceMemoryLevel) : DeviceMemoryLevel > 0 ? 1 : 0;
    }

    public static int CheckIOSMemory(int memoryMegabytes) => memoryMegabytes switch
    {
        < 2500 => 0,
        < 3500 => 2,
        _ => 4,
    };

    /// <summary>Parses an integer. Returns false and sets the value to 0 if that fails.</summary>
    public static bool TryGetValueInt(out int value, string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    private static int Weakest(params ReadOnlySpan<int> levels)
    {
        var weakest = MaxQualityLevel;
        foreach (var level in levels)
        {
            weakest = level == UnknownLevel ? weakest : Math.Min(weakest, level);
        }

        return weakest;
    }
}
