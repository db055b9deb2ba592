/*
 * Creates one hidden scene object on first use and starts coroutines on it, so that
 * CoroutineHandler can run them without being a component.
 */
using System.Collections;
using FleetEngine;

namespace FleetClient;

/// <summary>Hidden component that runs the coroutines of classes that aren't components. Survives scene changes.</summary>
public sealed class CoroutineDriver : Component
{
    private static CoroutineDriver? instance;

    public static CoroutineDriver Driver
    {
        get
        {
            // Checked on each access, so a lost driver is replaced.
            if (!Exists(instance))
            {
                var driverObject = new SceneObject("[CoroutineDriver]") { IsHidden = true };
                driverObject.KeepAcrossScenes();
                instance = driverObject.AddComponent<CoroutineDriver>();
            }

            return instance;
        }
    }

    public static Routine Run(IEnumerator coroutine) => Driver.StartRoutine(coroutine);

    protected override void OnCreated()
    {
        // A second driver removes its whole owner object and leaves the first in use.
        if (Exists(instance) && instance != this)
        {
            Destroy(Owner);
        }
    }
}
