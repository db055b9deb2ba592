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
    private readonly string name;
    private readonly Dictionary<int, LegionGalaxy> galaxies = [];
    private readonly Dictionary<long, LegionWatcher> watchers = [];
    private long lastSaveTime;

    /// <param name="kind">Kind of war in the names of the tables: Gve or Gvg.</param>
    protected LegionWar(GameServer server, string kind)
    {
        (this.server, name, Chart) = (server, $"legion/{kind}", new LegionMap(kind));
        Record = server.Store.Read<LegionRecord>(name) ?? new LegionRecord();
        if (!IsOver)
        {
            PayOut(); // in case the program ended during payments
            Open();
            RemoveMissingGalaxies();
            foreach (var galaxy in Galaxies)
            {
                server.FleetFights.ResumeFights(galaxy.Map);
            }
        }
    }

    public bool IsOver => !Record.IsUnderWay;

    public IEnumerable<LegionGalaxy> Galaxies => galaxies.Values;

    protected LegionRecord Record { get; private set; }

    /// <summary>The galaxies' positions and the roads between them.</summary>
    protected LegionMap Chart { get; }

    protected long Now { get; private set; }

    protected bool HasPlayers => server.Players.Connected > 0;

    protected int Second => (int)(Now / 1000);

    /// <summary>True in the pause before the war, when no fleet can be sent.</summary>
    private bool IsTruce => Second < Record.BeginTime;

    /// <summary>Whether changes must be saved at once.</summary>
    private bool IsUrgent { get; set; }

    /// <summary>Levels by which enemy fleets exceed those in the table, because the players have won wars.</summary>
    public int ExtraLevels => Record.Victories * LegionContent.Of.growth;

    /// <summary>
    /// Prepares the next war, unless one is in progress. Players can see its map at once, but it only begins after a pause.
    /// </summary>
    public void Begin(Player player)
    {
        if (!IsOver)
        {
            return;
        }

        Record = new LegionRecord
        {
            Id = Math.Max(Record.Id + 1, Now), BeginTime = Math.Max(Second, Record.NextTime), Victories = Record.Victories,
            Unpaid = Record.Unpaid, LastPayment = Record.LastPayment,
        };
        Record.RaidTime = Record.BeginTime + RaidInterval;
        Prepare();
        Record.IsUnderWay = true;
        Open();
        SetUpGalaxies();
        IsUrgent = true;
        foreach (var watcher in watchers.Values)
        {
            watcher.NewAreas.Clear();
            watcher.GalaxyId = 0;
            if (watcher.Viewer.Session is { } other && other != player)
            {
                PushBegin(other);
            }
        }
    }

    public bool IsOpen(LegionGalaxyRow galaxy) => Record.OpenAreas.Contains(galaxy.areaId);

    public LegionGalaxy Find(int galaxyId) =>
        galaxies.GetValueOrDefault(galaxyId) is { } galaxy
            && IsOpen(galaxy.Row) ? galaxy : throw new RequestRejectedException("无法前往该星系。");

    /// <summary>Changes the galaxy where players' fleets start.</summary>
    public void SetBirthplace(int galaxyId)
    {
        if (Find(galaxyId).Owner != LegionContent.Of.own)
        {
            throw new RequestRejectedException("必须先占领该星系的要塞。");
        }

        MoveBirthplace(galaxyId);
    }

    protected void MoveBirthplace(int galaxyId)
    {
        (Record.BornId, IsUrgent) = (galaxyId, true);
        SendToAll(BirthplaceMessage(galaxyId));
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

        if (!IsOver && Advance(now))
        {
            Repair();
            if (!IsTruce)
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

        if (IsUrgent || now - lastSaveTime >= SaveInterval)
        {
            Save();
        }
    }

    /// <summary>Saves the war if there are changes that must not be lost.</summary>
    public void SaveIfUrgent()
    {
        if (IsUrgent)
        {
            Save();
        }
    }

    /// <summary>
    /// Saves all changes in one transaction. Otherwise a fleet that changes galaxies could be saved twice or not at all.
    /// </summary>
    public void Save()
    {
        var changed = Galaxies.Where(static galaxy => galaxy.IsChanged).ToList();
        lastSaveTime = Now;
        if (!IsUrgent && changed.Count == 0)
        {
            return;
        }

        PreparePayments();
        var parts = changed.ToDictionary(
            galaxy => $"{name}/{galaxy.Id}",
            galaxy => StoredJson.Write(new KeptGalaxy { War = Record.Id, Map = galaxy.Map.State }));
        parts[name] = StoredJson.Write(Record);
        try
        {
            server.Store.Write(parts);
            changed.ForEach(static galaxy => galaxy.IsChanged = false);
            IsUrgent = false;
        }
        catch (NotStoredException error)
        {
            FleetEngine.EngineLog.Error($"A legion war can't be saved: {error.Message}");
            return;
        }

        PayOut();
    }

    /// <summary>Sets the galaxy where fleets start, and the open areas.</summary>
    protected abstract void Prepare();

    /// <summary>Changes the galaxies of a new war before anybody sees them.</summary>
    protected virtual void SetUpGalaxies()
    {
    }

    /// <summary>Runs what is due in this kind of war only.</summary>
    protected virtual void UpdateWar()
    {
    }

    /// <summary>Called when the players have captured a fortress.</summary>
    protected abstract void Win(LegionGalaxy galaxy);

    protected void Change() => IsUrgent = true;

    /// <summary>
    /// Runs the galaxies and the flights between them, up to the end of the war. Stops at each departure and arrival, so that
    /// fleets also continue on time while the game is closed.
    /// </summary>
    /// <returns>False while it waits for the result of a fight, and if the war is over.</returns>
    private bool Advance(long now)
    {
        var end = Record.EndTime == 0 ? now : Math.Min(now, Record.EndTime * 1000L);
        do
        {
            Now = Math.Min(end, FindNextFlight());
            var isReady = true;
            foreach (var galaxy in Galaxies.Where(static galaxy => galaxy.IsBusy).ToList())
            {
                // A victory in a galaxy may end the war.
                isReady &= galaxy.Map.CatchUp(now, end - MaxCatchUp, () => IsOver ? 0 : Now);
            }

            if (!isReady || IsOver)
            {
                return false;
            }

            UpdateTravellers();
        }
        while (Now < end);

        return true;
    }

    private void Open()
    {
        galaxies.Clear();
        foreach (var row in Chart.Galaxies)
        {
            var saved = server.Store.Read<KeptGalaxy>($"{name}/{row.Id}");
            galaxies[row.Id] = new LegionGalaxy(this, row, saved?.War == Record.Id ? saved.Map : null);
        }
    }

    /// <summary>Adapts a saved war to an update that has removed galaxies.</summary>
    private void RemoveMissingGalaxies()
    {
        Record.Lost.Keys.Except(galaxies.Keys).ToList().ForEach(id => Record.Lost.Remove(id));
        if (!galaxies.ContainsKey(Record.BornId))
        {
            Prepare();
        }
    }

    private sealed record RepairRow(int seconds);
}
