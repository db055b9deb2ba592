using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Shows an emote on its sender's side of the screen: it shakes, fades and goes.</summary>
public sealed class PhizBubble
{
    /// <summary>Seconds that an emote is there.</summary>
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

    /// <summary>In place of the one before, if that is still there. It then goes when that one would have gone.</summary>
    public void Play(string phizId, Action? ended)
    {
        if (icon is null)
        {
            return;
        }

        // Back to where the icon stood, or the next shake would begin somewhere else.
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
