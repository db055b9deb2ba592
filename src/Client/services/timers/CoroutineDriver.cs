using System.Collections;
using FleetEngine;

namespace FleetClient;

/// <summary>Hidden component that runs the coroutines of classes that aren't components. Survives scene changes.</summary>
public sealed class CoroutineDriver : Component
{
    private static CoroutineDriver? driver;

    public static CoroutineDriver Driver
    {
        get
        {
            if (!Exists(driver))
            {
                var carrier = new SceneObject("[CoroutineDriver]") { IsHidden = true };
                carrier.KeepAcrossScenes();
                driver = carrier.AddComponent<CoroutineDriver>();
            }

            return driver;
        }
    }

    public static Routine Run(IEnumerator target) => Driver.StartRoutine(target);

    protected override void OnCreated()
    {
        if (Exists(driver) && driver != this)
        {
            Destroy(Owner);
        }
    }
}
