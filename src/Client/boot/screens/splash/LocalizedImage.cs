using FleetEngine;

namespace FleetClient;

/// <summary>
/// Has the image on the same object show a picture in the player's language: English readers get the one with "_en" behind
/// its name. The other one isn't even read.
/// </summary>
[Authored]
public sealed class LocalizedImage : Component
{
    public string Picture = "";

    protected override void OnCreated() => GetComponent<Image>()?.Sprite =
        CarriedAssets.Load<Sprite>(PlayersLanguage.IsEnglish ? Picture + "_en" : Picture);
}
