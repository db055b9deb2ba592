using PB;

namespace FleetClient;

/// <summary>Fleets on their way between the galaxies, as the inner maps know them.</summary>
public interface IMapTravellers
{
    /// <summary>Who knows them; nobody before the legions' map has its data.</summary>
    static IMapTravellers Current { get; set; } = new NoTravellers();

    /// <summary>Adds all fleets of the player to a list.</summary>
    void GetAllMyFleetList(List<DungeonFleet> outList);

    DungeonFleet? GetDungeonFleet(int entityId);

    /// <summary>Where the player's fleets enter the big map; 0 for nowhere.</summary>
    int GetBirthGateEntityId();

    private sealed class NoTravellers : IMapTravellers
    {
        public void GetAllMyFleetList(List<DungeonFleet> outList)
        {
        }

        public DungeonFleet? GetDungeonFleet(int entityId) => null;

        public int GetBirthGateEntityId() => 0;
    }
}
