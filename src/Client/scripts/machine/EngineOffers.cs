using FleetClient;
using FleetEngine;

// What scripts see of the engine. Generic members have no form for scripts: they name a component's class instead.
[assembly: Offers(typeof(EngineObject), "InstanceId", "Name", "Exists", "Destroy")]
[assembly: Offers(typeof(SceneObject), "Transform", "Tag", "Layer", "Active", "ActiveInHierarchy", "IsHidden",
    "KeepAcrossScenes", "SetLayerWithChildren", "Find", "FindWithTag", "GetComponent")]
[assembly: Offers(typeof(Component), "Owner", "Transform", "Enabled", "IsActiveAndEnabled")]
[assembly: Offers(typeof(Transform))]
[assembly: Offers(typeof(UiRect))]
[assembly: Offers(typeof(Camera))]
[assembly: Offers(typeof(Animator))]
[assembly: Offers(typeof(Clock))]
[assembly: Offers(typeof(Ease))]
