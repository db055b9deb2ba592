using FleetEngine;

namespace FleetClient;

/// <summary>Has the image on the same object show another picture to those who read English.</summary>
[Authored]
public sealed class EnglishPicture : Component
{
    public Sprite? Sprite;

    protected override void OnCreated()
    {
        if (PlayersLanguage.IsEnglish)
        {
            GetComponent<Image>()?.Sprite = Sprite;
        }
    }
}
