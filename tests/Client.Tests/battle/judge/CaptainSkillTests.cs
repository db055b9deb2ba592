/*
 * Fights a whole seeded battle to check when two captains first use their skills. The first two
 * ships each get a captain, a listener notes how much hull a ship has left at its first captain
 * effect, and the shares are compared once the battle is over. The captains have to be in the
 * fight message, and the listener attached, before the battle begins.
 */
using FleetClient.LocalServer;
using FleetClient.LocalServer.Recording;
using FleetClient.Testing;
using FleetClient.Tests.Boot;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>Skills of captains in a battle.</summary>
public sealed class CaptainSkillTests
{
    /// <summary>Irene Voss helps as soon as her ship is hit, Oleg once his has lost half of its hull.</summary>
    [Fact]
    public void CaptainsHelpAtTheRightMoment()
    {
        const int IreneVoss = 3002, Oleg = 3005;
        using var battle = new SeededBattle(SampleContent.Package);
        var fight = TestFights.BuildFleetBattle([2022, 2022], [2103, 2103, 2103, 2103], roleId: 1);
        // Zip stops at the shorter list, so only the first two ships get a captain.
        foreach (var (ship, captainId) in fight.ship.Zip([IreneVoss, Oleg]))
        {
            ship.captain.Add(new FightCaptain
            {
                @base = new FightObject
                {
                    entityId = ++fight.maxEntityId, defineId = captainId, ownerId = ship.@base!.entityId,
                    campId = ship.@base.campId,
                },
                star = 1, level = 1, skillGroupId = captainId, skin = 1,
            });
        }

        // Remaining hull of each ship when its captain first helps.
        var hulls = new Dictionary<int, float>();
        void OnTriggered(S2CTriggerCharacter message)
        {
            foreach (var effect in message.data.Where(static effect => effect.type == CharacterType.CAPTAIN_CHARACTER))
            {
                var ship = (Spaceship)EntityManager.Instance.Get(effect.spaceshipId)!;
                // TryAdd keeps the first share and ignores later effects of the same ship. The
                // cast to float avoids an integer division, which would turn 4999 of 10000 into 0.
                hulls.TryAdd(
                    ship.EntityId,
                    (float)ship.GetCurHp(SPHpTypeEnum.StructureHp) / ship.GetMaxHp(SPHpTypeEnum.StructureHp));
            }
        }

        TraitEffects.Triggered += OnTriggered;
        battle.Begin(fight, seed: 5);
        battle.RunToEnd();
        TraitEffects.Triggered -= OnTriggered;
        // The lookup throws if a captain never helped, so the test also fails when there was no
        // effect at all.
        Assert.Equal([false, true], fight.ship.Take(2).Select(ship => hulls[ship.@base!.entityId] <= 0.5f));
    }
}
