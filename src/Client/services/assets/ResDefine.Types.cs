using FleetEngine;

namespace FleetClient;

// Asset types to pass to load functions.
public static partial class ResDefine
{
    public static readonly Type RT_GameObject = typeof(SceneObject);
    public static readonly Type RT_Material = typeof(Material);

    /// <summary>Behaviour trees are loaded as generic data assets; each file names its data class.</summary>
    public static readonly Type RT_ExternalBehaviorTree = typeof(Asset);

    public static readonly Type RT_TextAsset = typeof(TextAsset);
    public static readonly Type RT_AudioClip = typeof(AudioClip);
    public static readonly Type RT_Texture2D = typeof(Texture);
    public static readonly Type RT_Sprite = typeof(Sprite);
}
