using FleetEngine;

namespace FleetClient;

/// <summary>Keeps the sprite asset of the image on this object loaded until the object is destroyed.</summary>
internal sealed class LoadedSpriteHolder : Component
{
    private ImageSpriteLoader? sprite;

    public void Show(ResPathTypeEnum pathType, string name) =>
        (sprite ??= new ImageSpriteLoader(GetComponent<Image>())).ShowSprite(pathType, name);

    protected override void OnDestroyed() => sprite?.Destroy();
}
