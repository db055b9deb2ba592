namespace Orv;

public static class EmitterComponentSystem
{
    public static async OrvTask Init(this EmitterComponent self, EmitterData emitterData, Unit? owner, object? param) =>
        await OrvTask.CompletedTask;
}
