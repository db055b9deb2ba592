using PB;

namespace FleetClient;

/// <summary>Fleets on the legions' big map, as used by the inner maps.</summary>
public interface IBigMapFleets
{
    /// <summary>Current source of the data. Contains no fleets until the legions' map has been initialised.</summary>
    static IBigMapFleets Current { get; set; } = new NullBigMapFleets();

    /// <summary>Appends all of the player's fleets to a list.</summary>
    void GetAllMyFleetList(List<DungeonFleet> outList);

    DungeonFleet? GetDungeonFleet(int entityId);

    /// <summary>Gate at which the player's fleets enter the big map; 0 if there is none.</summary>
    int GetBirthGateEntityId();

    private sealed class NullBigMapFleets : IBigMapFleets
    {
        public void GetAllMyFleetList(List<DungeonFleet> outList)
        {
        }

        public DungeonFleet? GetDungeonFleet(int entityId) => null;

        public int GetBirthGateEntityId() => 0;
    }
}
