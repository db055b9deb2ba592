using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Emote bubble on its sender's side of the screen. The icon shakes and fades out.</summary>
public sealed class PhizBubble
{
    /// <summary>Seconds until the emote disappears.</summary>
    public const float LifeTime = 5f;

    private const float ShakeTime = 3f;

    private readonly SceneObject? root;
    private readonly ImageCus? icon;
    private readonly ImageSpriteLoader loadedSprite;
    private Sequence? animation;
    private Tween? hideTween;

    public PhizBubble(UIReference? uiref)
    {
        root = uiref?.Owner;
        icon = uiref.Find<ImageCus>("PhizIcon");
        loadedSprite = new ImageSpriteLoader(icon);
        root?.Active = false;
    }

    /// <summary>
    /// Shows an emote. Replaces the previous one if that is still visible, and disappears when the previous one would have.
    /// </summary>
    public void Play(string emoteId, Action? onEnd)
    {
        if (icon is null)
        {
            return;
        }

        // Reset the icon's position, otherwise the next shake would start from an offset.
        animation?.Rewind();
        animation?.Kill();
        root?.Active = true;
        icon.Color = Color.White;
        loadedSprite.ShowSprite(ResPathTypeEnum.ChatPhiz, emoteId);
        var transform = icon.Transform;
        animation = new Sequence();
        animation.Append(icon.FadeTo(0, LifeTime))
            .Join(transform.Shake(ShakeTime, Vector3.One))
            .Join(transform.ShakeRotation(ShakeTime, Vector3.One))
            .Join(transform.ShakeScale(ShakeTime, Vector3.One));
        if (hideTween is not { IsAlive: true })
        {
            hideTween = new Sequence().AppendInterval(LifeTime).OnComplete(() =>
            {
                root?.Active = false;
                onEnd?.Invoke();
            });
        }
    }

    public void Destroy()
    {
        animation?.Kill();
        hideTween?.Kill();
        loadedSprite.Destroy();
    }
}
