namespace FleetEngine;

/// <summary>Group of toggles of which only one can be on.</summary>
[Authored]
public class ToggleGroup : Component
{
    private readonly List<Toggle> toggles = [];
    private bool isSwitching;

    /// <summary>True if the user can switch off the active toggle, leaving none on.</summary>
    public bool AllowsNone { get; set; }

    /// <summary>The toggle that is on; null if there is none.</summary>
    public Toggle? Active => toggles.Find(static toggle => toggle.IsOn);

    public void SwitchAllOff()
    {
        var allowedNone = AllowsNone;
        AllowsNone = true;
        SwitchOffOthers(null, isSilent: false);
        AllowsNone = allowedNone;
    }

    internal void Add(Toggle toggle)
    {
        if (toggles.Contains(toggle))
        {
            return;
        }

        toggles.Add(toggle);
        if (toggle.IsOn)
        {
            SwitchOffOthers(toggle, isSilent: false);
        }
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    /// <summary>Returns true if the toggle can't be switched off because it is the only one that is on.</summary>
    internal bool Contains(Toggle toggle) =>
        !AllowsNone && !isSwitching && IsActiveAndEnabled && toggles.Contains(toggle) && Active == toggle;

    internal void SwitchOffOthers(Toggle? activeToggle, bool isSilent)
    {
        isSwitching = true;
        for (var i = 0; i < toggles.Count; i++)
        {
            if (toggles[i] != activeToggle && toggles[i].IsOn)
            {
                if (isSilent)
                {
                    toggles[i].SetSilently(false);
                }
                else
                {
                    toggles[i].IsOn = false;
                }
            }
        }

        isSwitching = false;
    }
}
