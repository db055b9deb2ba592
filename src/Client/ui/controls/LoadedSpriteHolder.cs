using FleetEngine;

namespace FleetClient;

/// <summary>Keeps the sprite asset of the image on this object loaded until the object is destroyed.</summary>
internal sealed class LoadedSpriteHolder : Component
{
    private LoadedSprite? sprite;

    public void Show(ResPathTypeEnum pathType, string name) =>
        (sprite ??= new LoadedSprite(GetComponent<Image>())).Show(pathType, name);

    protected override void OnDestroyed() => sprite?.Destroy();
}
