namespace Tarnesk;

/// <summary>What is drawn above all screens: waiting marks, the guard against taps, the tutorial.</summary>
public class ModalService : SingletonComponent<ModalService>
{
    [Scene] SceneObject prefab, loadingLightPrefab, guardObject;

    Overlay loading, loadingLight;

    protected override void OnInitialize()
    {
        loading = new(() => prefab?.Copy(Object));
        loadingLight = new(() => loadingLightPrefab?.Copy(Object));
    }

    public void OpenLoading() => loading.Open();
    public void CloseLoading(bool force) => loading.Close(force);
    public void OpenLoadingLight() => loadingLight.Open();
    public void CloseLoadingLight(bool force) => loadingLight.Close(force);

    /// <summary>Keeps all taps from the screens.</summary>
    public void SetGuard(bool isGuard) => guardObject?.Active = isGuard;

    /// <summary>Shown as long as somebody needs it.</summary>
    sealed class Overlay(Func<SceneObject> create)
    {
        int count;

        public SceneObject Instance { get; private set; }

        public void Open()
        {
            count++;
            (Instance ??= create())?.Active = true;
        }

        public void Close(bool force)
        {
            if (force || --count < 0) count = 0;
            if (count == 0) Instance?.Active = false;
        }
    }
}
