using System.Globalization;
using Orv.Config;

namespace FleetClient;

/// <summary>Reads numeric game settings for maps.</summary>
public static class MapSettings
{
    /// <summary>Value of a setting; 0 if it is missing or isn't a number.</summary>
    public static float ReadFloat(int settingId) =>
        float.TryParse(
            GameSettingCategory.Instance?.Get(settingId)?.settingValue, CultureInfo.InvariantCulture, out var value)
            ? value : 0f;
}
