namespace FleetClient.LocalServer;

/// <summary>
/// A war that all players of the server fight together. Each galaxy has its own inner map. The war continues while nobody
/// plays, and after a restart. Each kind of war has its own message types.
/// </summary>
internal abstract partial class LegionWar
{
    /// <summary>Milliseconds between saves of less important changes, such as flights.</summary>
    private const int SaveInterval = 5_000;

    /// <summary>Maximum time in milliseconds that galaxies catch up. Fleets have carried out their orders by then.</summary>
    private const int MaxCatchUp = 3_600_000;

    /// <summary>Seconds until a destroyed fleet can be sent again.</summary>
    private static readonly int repairTime = ServerContent.Read<List<RepairRow>>("Repairs")[0].seconds;

    private readonly GameServer server;
    private readonly string warName;
    private readonly Dictionary<int, LegionGalaxy> galaxies = [];
    private readonly Dictionary<long, LegionWarViewer> watchers = [];
    private long lastSaveTime;

    /// <param name="warType">Kind of war in the names of the tables: Gve or Gvg.</param>
    protected LegionWar(GameServer server, string warType)
    {
        (this.server, warName, Chart) = (server, $"legion/{warType}", new LegionMap(warType));
        State = server.Store.Read<LegionRecord>(warName) ?? new LegionRecord();
        if (!IsOver)
        {
            MakeDuePayments(); // in case the program ended during payments
            LoadGalaxies();
            RemoveMissingGalaxies();
            foreach (var galaxy in Galaxies)
            {
                server.FleetFights.ResumeFights(galaxy.Map);
            }
        }
    }

    public bool IsOver => !State.IsUnderWay;

    public IEnumerable<LegionGalaxy> Galaxies => galaxies.Values;

    protected LegionRecord State { get; private set; }

    /// <summary>The galaxies' positions and the roads between them.</summary>
    protected LegionMap Chart { get; }

    protected long Now { get; private set; }

    protected bool HasPlayers => server.Players.ConnectedCount > 0;

    protected int Second => (int)(Now / 1000);

    /// <summary>True in the pause before the war, when no fleet can be sent.</summary>
    private bool IsBeforeStart => Second < State.BeginTime;

    /// <summary>Whether changes must be saved at once.</summary>
    private bool MustSaveImmediately { get; set; }

    /// <summary>Levels by which enemy fleets exceed those in the table, because the players have won wars.</summary>
    public int ExtraLevels => State.Victories * LegionContent.Instance.growth;

    /// <summary>
    /// Prepares the next war, unless one is in progress. Players can see its map at once, but it only begins after a pause.
    /// </summary>
    public void PrepareWar(Player player)
    {
        if (!IsOver)
        {
            return;
        }

        State = new LegionRecord
        {
            Id = Math.Max(State.Id + 1, Now), BeginTime = Math.Max(Second, State.NextTime), Victories = State.Victories,
            Unpaid = State.Unpaid, LastPayment = State.LastPayment,
        };
        State.RaidTime = State.BeginTime + RaidInterval;
        SetStartAreas();
        State.IsUnderWay = true;
        LoadGalaxies();
        SetUpGalaxies();
        MustSaveImmediately = true;
        foreach (var watcher in watchers.Values)
        {
            watcher.NewAreas.Clear();
            watcher.GalaxyId = 0;
            if (watcher.Viewer.Session is { } otherPlayer && otherPlayer != player)
            {
                PushBegin(otherPlayer);
            }
        }
    }

    public bool IsOpen(LegionGalaxyRow galaxy) => State.OpenAreas.Contains(galaxy.areaId);

    public LegionGalaxy GetOpenGalaxy(int galaxyId) =>
        galaxies.GetValueOrDefault(galaxyId) is { } galaxy && IsOpen(galaxy.Row) ? galaxy
            : throw new RequestRejectedException("无法前往该星系。");

    /// <summary>Changes the galaxy where players' fleets start.</summary>
    public void SetBirthplace(int galaxyId)
    {
        if (GetOpenGalaxy(galaxyId).Owner != LegionContent.Instance.own)
        {
            throw new RequestRejectedException("必须先占领该星系的要塞。");
        }

        MoveBirthplace(galaxyId);
    }

    protected void MoveBirthplace(int galaxyId)
    {
        (State.BornId, MustSaveImmediately) = (galaxyId, true);
        SendToAll(CreateBirthplaceMessage(galaxyId));
        foreach (var watcher in watchers.Values)
        {
            watcher.HasNewGate = true;
        }
    }

    /// <summary>Runs everything that is due. Call it once a second, and before each order.</summary>
    public void Tick(long now)
    {
        if (now <= Now)
        {
            return;
        }

        if (!IsOver && AdvanceTo(now))
        {
            RepairFleets();
            if (!IsBeforeStart)
            {
                UpdateWar();
            }
        }

        if (IsOver)
        {
            Now = now; // the next war begins now, even if the last one ended while the game was closed
        }

        foreach (var watcher in watchers.Values)
        {
            watcher.Viewer.Tick();
            ShowNewAreas(watcher);
        }

        if (MustSaveImmediately || now - lastSaveTime >= SaveInterval)
        {
            Save();
        }
    }

    /// <summary>Saves the war if there are changes that must not be lost.</summary>
    public void SaveIfUrgent()
    {
        if (MustSaveImmediately)
        {
            Save();
        }
    }

    /// <summary>
    /// Saves all changes in one transaction. Otherwise a fleet that changes galaxies could be saved twice or not at all.
    /// </summary>
    public void Save()
    {
        var changedGalaxies = Galaxies.Where(static galaxy => galaxy.IsChanged).ToList();
        lastSaveTime = Now;
        if (!MustSaveImmediately && changedGalaxies.Count == 0)
        {
            return;
        }

        PreparePayments();
        var entries = changedGalaxies.ToDictionary(
            galaxy => $"{warName}/{galaxy.Id}",
            galaxy => StoredJson.Write(new KeptGalaxy { War = State.Id, Map = galaxy.Map.State }));
        entries[warName] = StoredJson.Write(State);
        try
        {
            server.Store.Write(entries);
            changedGalaxies.ForEach(static galaxy => galaxy.IsChanged = false);
            MustSaveImmediately = false;
        }
        catch (SaveFailedException error)
        {
            FleetEngine.EngineLog.Error($"A legion war can't be saved: {error.Message}");
            return;
        }

        MakeDuePayments();
    }

    /// <summary>Sets the galaxy where fleets start, and the open areas.</summary>
    protected abstract void SetStartAreas();

    /// <summary>Changes the galaxies of a new war before anybody sees them.</summary>
    protected virtual void SetUpGalaxies()
    {
    }

    /// <summary>Runs what is due in this kind of war only.</summary>
    protected virtual void UpdateWar()
    {
    }

    /// <summary>Called when the players have captured a fortress.</summary>
    protected abstract void OnFortressCaptured(LegionGalaxy galaxy);

    protected void MarkChanged() => MustSaveImmediately = true;

    /// <summary>
    /// Runs the galaxies and the flights between them, up to the end of the war. Stops at each departure and arrival, so that
    /// fleets also continue on time while the game is closed.
    /// </summary>
    /// <returns>False while it waits for the result of a fight, and if the war is over.</returns>
    private bool AdvanceTo(long now)
    {
        var endTime = State.EndTime == 0 ? now : Math.Min(now, State.EndTime * 1000L);
        do
        {
            Now = Math.Min(endTime, GetNextFlightTime());
            var isCaughtUp = true;
            foreach (var galaxy in Galaxies.Where(static galaxy => galaxy.IsBusy).ToList())
            {
                // A victory in a galaxy may end the war.
                isCaughtUp &= galaxy.Map.CatchUp(now, endTime - MaxCatchUp, () => IsOver ? 0 : Now);
            }

            if (!isCaughtUp || IsOver)
            {
                return false;
            }

            MoveTravellingFleets();
        }
        while (Now < endTime);

        return true;
    }

    private void LoadGalaxies()
    {
        galaxies.Clear();
        foreach (var row in Chart.Galaxies)
        {
            var savedGalaxy = server.Store.Read<KeptGalaxy>($"{warName}/{row.Id}");
            galaxies[row.Id] = new LegionGalaxy(this, row, savedGalaxy?.War == State.Id ? savedGalaxy.Map : null);
        }
    }

    /// <summary>Adapts a saved war to an update that has removed galaxies.</summary>
    private void RemoveMissingGalaxies()
    {
        State.Lost.Keys.Except(galaxies.Keys).ToList().ForEach(id => State.Lost.Remove(id));
        if (!galaxies.ContainsKey(State.BornId))
        {
            SetStartAreas();
        }
    }

    private sealed record RepairRow(int seconds);
}
