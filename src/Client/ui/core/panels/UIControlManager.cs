namespace FleetClient;

/// <summary>Stores one controller per panel id. Controllers are created on first request.</summary>
public sealed class UIControlManager : BaseSingleton<UIControlManager>
{
    private readonly List<(int PanelId, BaseCtrl Ctrl)> m_baseCtrls = [];

    public bool IsInit { get; private set; }

    public void Init() => IsInit = true;

    /// <summary>Returns the controller of a panel. If it doesn't exist yet, creates it with these arguments.</summary>
    public BaseCtrl? GetUICtrl(PanelIdEnum panelId, params object?[] args)
    {
        if (Find(panelId) is { } existingCtrl)
        {
            return existingCtrl;
        }

        if (!UIDefine.BaseCtrlInstanceFuncDict.TryGetValue((int)panelId, out var create))
        {
            Logger.LogErrorUnlimited($"create BaseCtrl instance fail, panelId({panelId})");
            return null;
        }

        var ctrl = create();
        ctrl.Init(args);
        m_baseCtrls.Add(((int)panelId, ctrl));
        return ctrl;
    }

    public void ClearCtrl(PanelIdEnum panelId)
    {
        if (Find(panelId) is { } ctrl)
        {
            m_baseCtrls.RemoveAll(entry => entry.Ctrl == ctrl);
            ctrl.Destroy();
        }
    }

    /// <summary>Updates all controllers. Not called by the client at present.</summary>
    public void Update()
    {
        for (var i = 0; IsInit && i < m_baseCtrls.Count; i++)
        {
            m_baseCtrls[i].Ctrl.Update();
        }
    }

    public override void Destroy()
    {
        if (!IsInit)
        {
            return;
        }

        foreach (var (_, ctrl) in m_baseCtrls.ToArray())
        {
            ctrl.Destroy();
        }

        m_baseCtrls.Clear();
        IsInit = false;
    }

    private BaseCtrl? Find(PanelIdEnum panelId) => m_baseCtrls.Find(entry => entry.PanelId == (int)panelId).Ctrl;
}
