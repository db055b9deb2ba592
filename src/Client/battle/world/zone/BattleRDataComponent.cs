using PB;

namespace Orv;

/// <summary>Holds the message that the battle began with.</summary>
public sealed class BattleRDataComponent : Entity, IAwake
{
    public S2CFightEnter? s2cFightEnter { get; set; }
}

public static class BattleRDataComponentSystem
{
    public static void Init(this BattleRDataComponent self, S2CFightEnter? message) => self.s2cFightEnter = message;
}
