using System.Globalization;

namespace FleetClient;

/// <summary>Stores whether the settings were opened in the game or before the login.</summary>
public sealed class SettingCtrl : BaseCtrlSingleton<SettingCtrl>
{
    private bool isInGame;

    public bool IsInGame() => isInGame;

    /// <summary>Stores whether the settings are opened in the game. Accepts a boolean, a number or the text "True".</summary>
    public override void SetParm<T1>(T1 t1) => isInGame = t1 switch
    {
        string text => bool.TryParse(text, out var isTrue) && isTrue,
        IConvertible value => value.ToBoolean(CultureInfo.InvariantCulture),
        _ => false,
    };
}
