using System.Collections;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// The component that carries the routines of plain classes, on a hidden object that outlives every scene.
/// </summary>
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
