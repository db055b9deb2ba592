using FleetEngine;

namespace FleetClient;

/// <summary>Holds the picture of the image beside it until that is destroyed.</summary>
internal sealed class HeldSprite : Component
{
    private LoadedSprite? sprite;

    public void Show(ResPathTypeEnum kind, string name) =>
        (sprite ??= new LoadedSprite(GetComponent<Image>())).Show(kind, name);

    protected override void OnDestroyed() => sprite?.Destroy();
}
