/*
 * Turns a graphics processor name into a level from 0 to 4, or UnknownLevel, which the overall
 * Android rating ignores. CheckAndroidGpu splits the name into lower-case words, and the first
 * words select the method for a processor family, which looks for a model in the remaining words.
 * The methods also set DeviceGPUGroup, and some set IsGpuNotSupported; CheckAndroidGpu resets both
 * first, so that no result of an earlier check remains.
 */
namespace FleetClient;

// Rates graphics processors by the name that their driver reports.
public static partial class QualityHelper
{
    public static int CheckAndroidGpu(string gpuName)
    {
        (IsGpuNotSupported, DeviceGPUGroup) = (false, "");
        // Split returns at least one word even for an empty name, so words[0] exists. For example,
        // "Adreno (TM) 640" gives "adreno", "(tm)" and "640", which leads to level 4.
        var words = gpuName.ToLowerInvariant().Split([' ', '\t', '\r', '\n', '+', '-', ':']);
        switch (words[0])
        {
            case var name when name.Contains("vivante"):
                DeviceGPUGroup = "vivante";
                return 0;
            case "adreno":
                return CheckAdrenoGpu(words);
            case "powervr" or "imagination" or "sgx":
                return CheckPowerVRGpu(words);
            case "arm" or "mali":
            // Accepts another word before "mali". The length check must come first, because the
            // name may be a single word.
            case var _ when words.Length > 1 && words[1] == "mali":
                return CheckMaliGpu(words);
            case "tegra" or "nvidia":
                return CheckTegraGpu(words);
            default:
                return UnknownLevel;
        }
    }

    public static int CheckAdrenoGpu(IReadOnlyList<string> words)
    {
        DeviceGPUGroup = "Adreno";
        // The first word that is an integer counts as the model; others, such as "(tm)", are
        // passed over.
        foreach (var word in words.Skip(1))
        {
            if (TryGetValueInt(out var model, word))
            {
                IsGpuNotSupported = model < 420;
                return GetAdrenoLevel(model);
            }
        }

        return UnknownLevel;
    }

    public static int CheckPowerVRGpu(IReadOnlyList<string> words)
    {
        DeviceGPUGroup = "PowerVR(Android)";
        return words.Skip(1).Contains("sgx") ? 0 : UnknownLevel;
    }

    /// <summary>Rates a Mali processor. If the name contains several models, the last one is used.</summary>
    public static int CheckMaliGpu(IReadOnlyList<string> words)
    {
        DeviceGPUGroup = "Mali";
        var level = UnknownLevel;
        foreach (var word in words.Skip(1).Where(static word => word.Length >= 3))
        {
            // Remove the core count after the model number, as in "g76mp16".
            var modelEnd = word.LastIndexOf("mp", StringComparison.Ordinal) is > 0 and var coreCountIndex ? coreCountIndex
                : word.Length;
            // Words without a model, such as "mp16" on its own, fail to parse and are skipped.
            // "g76mp16" is cut to "g76" and yields 76.
            if (!TryGetValueInt(out var model, word[..modelEnd].TrimStart('t', 'g')) || model < 1)
            {
                continue;
            }

            switch (word[0])
            {
                case 't':
                    // Combined with |=, so a later model in the same name can't clear the flag.
                    IsGpuNotSupported |= model <= 879;
                    level = model <= 879 ? 0 : 1;
                    break;
                case 'g':
                    level = model <= 71 ? 0 : model == 72 ? 1 : 3;
                    break;
                // A bare number, as in "Mali-400", has neither letter and gets the lowest level at
                // once.
                default:
                    return 0;
            }
        }

        return level;
    }

    public static int CheckTegraGpu(IReadOnlyList<string> words)
    {
        DeviceGPUGroup = "Tegra";
        var level = UnknownLevel;
        foreach (var word in words.Skip(1))
        {
            switch (word)
            {
                case "k1":
                    return 1;
                case "x1":
                    return 3;
                case "geforce" or "quadro" or "rtx":
                    // Desktop graphics cards, whose numbers don't match those of mobile models.
                    return UnknownLevel;
                // The scan goes on after a number, so a later "k1", "x1" or desktop name still
                // decides.
                case var _ when TryGetValueInt(out _, word):
                    level = 0;
                    break;
            }
        }

        return level;
    }

    public static int CheckIOSGpu(string gpuName)
    {
        DeviceGPUGroup = "Apple";
        // Removes the brand first, because its own "a" would otherwise be found as the start of
        // the model.
        var name = gpuName.ToLowerInvariant().Replace("apple", "");
        var modelStart = name.IndexOf('a') + 1;
        // Reads up to two characters: "Apple A9 GPU" yields 9 and level 2, while A14 yields 7,
        // limited to 4. A name without "a" leaves modelStart at 0 and is unknown.
        return modelStart > 0 && TryGetValueInt(out var generation, name[modelStart..Math.Min(modelStart + 2, name.Length)])
            ? Math.Clamp(generation - 7, 0, MaxQualityLevel)
            : UnknownLevel;
    }

    /// <summary>
    /// The first matching limit wins, and levels don't rise steadily with the number: 540 gives 3,
    /// but 610 gives 0. From 700 to 999 only the last two digits count, so 730 gives 4.
    /// </summary>
    private static int GetAdrenoLevel(int model) => model switch
    {
        < 420 => 0,
        < 500 => 1,
        < 512 => 0,
        < 530 => 1,
        < 540 => 2,
        < 600 => 3,
        < 612 => 0,
        < 615 => 1,
        < 630 => 2,
        < 700 => 4,
        < 1000 => (model % 100) switch
        {
            < 12 => 0,
            < 15 => 1,
            < 30 => 2,
            _ => 4,
        },
        _ => UnknownLevel,
    };
}
