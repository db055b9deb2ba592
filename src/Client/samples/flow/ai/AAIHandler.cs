using Orv.Config;

namespace Orv;

/// <summary>An action of a unit's AI. The table AIConfig refers to it by class name.</summary>
[AIHandler]
public abstract class AAIHandler
{
    /// <summary>Returns 0 if the action is possible now.</summary>
    public abstract int Check(AIComponent aiComponent, AIConfig aiConfig);

    /// <summary>Performs the action. Must end soon after the token is cancelled.</summary>
    public abstract OrvTask Execute(AIComponent aiComponent, AIConfig aiConfig, OrvCancellationToken cancellationToken);
}
