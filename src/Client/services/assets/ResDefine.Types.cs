using FleetEngine;

namespace FleetClient;

// The classes of assets, as loads are asked for them.
public static partial class ResDefine
{
    public static readonly Type RT_GameObject = typeof(SceneObject);
    public static readonly Type RT_Material = typeof(Material);

    /// <summary>Trees are data of a class of their own, which each of them names.</summary>
    public static readonly Type RT_ExternalBehaviorTree = typeof(Asset);

    public static readonly Type RT_TextAsset = typeof(TextAsset);
    public static readonly Type RT_AudioClip = typeof(AudioClip);
    public static readonly Type RT_Texture2D = typeof(Texture);
    public static readonly Type RT_Sprite = typeof(Sprite);
}
