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
    private readonly LoadedSprite picture;
    private Sequence? animation;
    private Tween? stay;

    public PhizBubble(UIReference? uiref)
    {
        root = uiref?.Owner;
        icon = uiref.Need<ImageCus>("PhizIcon");
        picture = new LoadedSprite(icon);
        root?.Active = false;
    }

    /// <summary>
    /// Shows an emote. Replaces the previous one if that is still visible, and disappears when the previous one would have.
    /// </summary>
    public void Play(string phizId, Action? ended)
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
        picture.Show(ResPathTypeEnum.ChatPhiz, phizId);
        var place = icon.Transform;
        animation = new Sequence();
        animation.Append(icon.FadeTo(0, LifeTime))
            .Join(place.Shake(ShakeTime, Vector3.One))
            .Join(place.ShakeRotation(ShakeTime, Vector3.One))
            .Join(place.ShakeScale(ShakeTime, Vector3.One));
        if (stay is not { IsAlive: true })
        {
            stay = new Sequence().AppendInterval(LifeTime).OnComplete(() =>
            {
                root?.Active = false;
                ended?.Invoke();
            });
        }
    }

    public void Destroy()
    {
        animation?.Kill();
        stay?.Kill();
        picture.Destroy();
    }
}
