using FleetEngine;
using EngineBundle = FleetEngine.Bundle;

namespace vorpack;

/// <summary>A bundle that is on this machine.</summary>
public sealed class LocalBundle : Bundle
{
    private LoadRequest<EngineBundle>? _request;

    protected internal override void LoadImmediate()
    {
        if (!isDone)
        {
            OnLoaded(_request!.Result);
        }
    }

    protected override void OnLoad() => _request = OpenAsync(pathOrURL);

    protected override void OnUpdate()
    {
        if (status == LoadableStatus.Loading)
        {
            progress = _request!.Progress;
            if (_request.IsDone)
            {
                OnLoaded(_request.Result);
            }
        }
    }
}
