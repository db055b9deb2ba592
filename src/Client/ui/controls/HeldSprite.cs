using FleetEngine;

namespace FleetClient;

/// <summary>Keeps the sprite asset of the image on this object loaded until the object is destroyed.</summary>
internal sealed class HeldSprite : Component
{
    private LoadedSprite? sprite;

    public void Show(ResPathTypeEnum kind, string name) =>
        (sprite ??= new LoadedSprite(GetComponent<Image>())).Show(kind, name);

    protected override void OnDestroyed() => sprite?.Destroy();
}
