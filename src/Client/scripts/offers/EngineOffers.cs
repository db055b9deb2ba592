using FleetClient;
using FleetEngine;

// Engine classes exported to scripts. Generic methods can't be exported: scripts pass the name of a component class
// instead.
[assembly: Offers(typeof(EngineObject), "InstanceId", "Name", "Exists", "Destroy")]
[assembly: Offers(typeof(SceneObject), "Transform", "Tag", "Layer", "Active", "ActiveInHierarchy", "IsHidden",
    "KeepAcrossScenes", "SetLayerWithChildren", "Find", "FindWithTag", "GetComponent",
    "Instantiate")]
[assembly: Offers(typeof(Component), "Owner", "Transform", "Enabled", "IsActiveAndEnabled")]
[assembly: Offers(typeof(Transform))]
[assembly: Offers(typeof(Camera))]
[assembly: Offers(typeof(Light))]
[assembly: Offers(typeof(Animator))]
[assembly: Offers(typeof(ParticleSystem), "Play", "Stop", "Clear", "IsPlaying")]
[assembly: Offers(typeof(TimelineDirector))]
[assembly: Offers(typeof(VideoPlayer), "Volume")]
[assembly: Offers(typeof(MixerGroup), "Name", "Decibels")]
[assembly: Offers(typeof(Clock))]
[assembly: Offers(typeof(Sprite))]
[assembly: Offers(typeof(Texture))]

// Classes for panels and their animations.
[assembly: Offers(typeof(UiRect))]
[assembly: Offers(typeof(Canvas), "SortingOrder", "OverridesSorting", "ScreenToUnits", "UnitsToScreen")]
[assembly: Offers(typeof(CanvasGroup))]
[assembly: Offers(typeof(Graphic), "Color", "Tint", "IsRaycastTarget")]
[assembly: Offers(typeof(PointerEvent))]
[assembly: Offers(typeof(TextAnchor))]
[assembly: Offers(typeof(PointerEventKind))]
[assembly: Offers(typeof(Tween))]
[assembly: Offers(typeof(Tweens), "To", "FromTo", "Kill")]
[assembly: Offers(typeof(Ease))]
[assembly: Offers(typeof(LoopKind))]
