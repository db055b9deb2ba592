using PB;

namespace Orv;

/// <summary>Stores the game server's message that started the battle.</summary>
public sealed class BattleRDataComponent : Entity, IAwake
{
    public S2CFightEnter? s2cFightEnter { get; set; }
}

public static class BattleRDataComponentSystem
{
    public static void Init(this BattleRDataComponent self, S2CFightEnter? message) => self.s2cFightEnter = message;
}
