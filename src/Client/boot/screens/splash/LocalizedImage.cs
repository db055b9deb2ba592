using FleetEngine;

namespace FleetClient;

/// <summary>
/// Sets the image on the same object to a picture in the player's language. English pictures have the suffix "_en". Only
/// the required one is loaded.
/// </summary>
[Authored]
public sealed class LocalizedImage : Component
{
    public string Picture = "";

    protected override void OnCreated() => GetComponent<Image>()?.Sprite =
        ApplicationAssets.Load<Sprite>(PlayerLanguage.IsEnglish ? Picture + "_en" : Picture);
}
