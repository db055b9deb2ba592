using System.Globalization;
using Orv.Config;

namespace FleetClient;

/// <summary>Reads the numbers among the game's settings that maps go by.</summary>
public static class MapSettings
{
    /// <summary>0 for a setting that is missing or no number.</summary>
    public static float ReadFloat(int settingId) =>
        float.TryParse(
            GameSettingCategory.Instance?.Get(settingId)?.settingValue, CultureInfo.InvariantCulture, out var value)
            ? value : 0f;
}
