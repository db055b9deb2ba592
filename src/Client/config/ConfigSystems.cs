/*
 * Sets up a ConfigComponent when it awakes and clears the static instance when it is destroyed;
 * the two awake systems set different properties, so their order doesn't matter.
 */
namespace Orv;

public sealed class ConfigAwakeSystem : AwakeSystem<ConfigComponent>
{
    protected override void Awake(ConfigComponent self) => ConfigComponent.Instance = self;
}

public sealed class ConfigComponent_SetConfigLoader_Awake : AwakeSystem<ConfigComponent>
{
    /// <summary>
    /// ConfigLoader keeps no files itself but asks ConfigComponentSystem.Files on each call, so a
    /// source set later is used too.
    /// </summary>
    protected override void Awake(ConfigComponent self) => self.ConfigLoader = new ConfigLoader();
}

/// <summary>Resets the current instance. Loaded tables stay valid.</summary>
public sealed class ConfigDestroySystem : DestroySystem<ConfigComponent>
{
    protected override void Destroy(ConfigComponent self) => ConfigComponent.Instance = null;
}
