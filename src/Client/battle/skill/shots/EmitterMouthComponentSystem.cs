/*
 * Holds the Init that UnitFactory awaits after setting a mouth's SkillIndex.
 */
namespace Orv;

public static class EmitterMouthComponentSystem
{
    public static async OrvTask Init(this EmitterMouthComponent self, EmitterMouthData mouthData, Unit? owner, object? param) =>
        await OrvTask.CompletedTask;
}
