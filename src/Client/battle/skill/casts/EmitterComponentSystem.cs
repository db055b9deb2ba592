using System.Numerics;

namespace Orv;

public static class EmitterComponentSystem
{
    public static async OrvTask Init(this EmitterComponent self, EmitterData emitterData, Unit? owner, object? param) =>
        await OrvTask.CompletedTask;

    /// <summary>One of its mouths has ended.</summary>
    public static void MouthDestroy(this EmitterComponent self, Unit mouth)
    {
    }

    /// <summary>One of its bullets has ended by itself.</summary>
    public static void TriggerNextEmitter(
        this EmitterComponent self, Vector3 pos, Vector3 forward, Quaternion rot, EBulletDestroyType destroyType,
        Vector3 targetPos)
    {
    }
}
