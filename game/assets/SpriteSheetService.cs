namespace Tarnesk;

// Loads and keeps the pictures of moving figures.
public class SpriteSheetService : SingletonComponent<SpriteSheetService>
{
    readonly Dictionary<string, SpriteSheet> spriteSheets = [];

    public SpriteSheet GetSpriteSheet(string dir, string key, string suffix = "") => null;

    public IEnumerator LoadWait(int childLoadStage = 0)
    {
        yield break;
    }

    public void Unload() => spriteSheets.Clear();
    public void UnloadWithBundle() => Unload();

    public sealed record SpriteSheet(Texture texture, JsonDictionary json, Texture alphaTexture = null);
}
