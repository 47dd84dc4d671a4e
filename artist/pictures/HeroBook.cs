using System.Text.Json;
namespace Artist.Pictures;

/// <summary>Every picture of one hero.</summary>
static class HeroBook
{
    public static IEnumerable<Work> Works(Hero h)
    {
        Work Picture(string path, int width, int height, Action<SKCanvas> draw) => PictureBook.Picture(path, width, height, draw, h.Line);

        yield return new(h.Line, () => Diced(h), $"CharactersFullDiced/{h.Id}/out.png", $"CharactersFullDiced/{h.Id}/out.json");
        yield return Picture($"CharactersUp/{h.Id}/Raw/chara_up", 420, 480, c => Portrait.Bust(c, h, 420, 480));
        yield return Picture($"CharactersQuest/{h.Id}/Raw/chara_quest", 420, 480, c => Portrait.Bust(c, h, 420, 480, "joy"));
        yield return Picture($"CharactersSpecial/{h.Id}/Raw/chara_special", 1024, 320, c => Portrait.CutIn(c, h, 1024, 320, "anger"));
        yield return Picture($"CharactersKo/{h.Id}/Raw/chara_ko", 1024, 320, c => Portrait.CutIn(c, h, 1024, 320, "lose"));
        yield return Picture($"Characters/chara_s/Raw/{h.Id}", 96, 96, c => Portrait.Icon(c, h, 96, Math.Clamp(h.Rarity, 1, 5)));
        yield return Picture($"Characters/chara_l/Raw/{h.Id}", 176, 246, c => Portrait.Bust(c, h, 176, 246));

        // The rarity code in the name decides the frame.
        foreach (var (code, frame) in new[] { 0, 2, 4, 5, 6 }.Index())
            foreach (string name in new[] { $"chara_r_s/Raw/{h.Id}_{code}", $"chara_r2_s/Raw/{h.Id}_{code}_1", $"chara_r2_s/Raw/{h.Id}_{code}_3" })
                yield return Picture("Characters/" + name, 96, 96, c => Portrait.Icon(c, h, 96, frame));
        foreach (int rank in new[] { 1, 3 })
        {
            yield return Picture($"Characters/chara_r3_m/Raw/{h.Id}_{rank}", 120, 120, c => Portrait.Bust(c, h, 120, 120));
            yield return Picture($"Characters/chara_r3_l/Raw/{h.Id}_{rank}", 176, 246, c => Portrait.Bust(c, h, 176, 246));
        }

        // All motions of a side lie in one bundle, so they are drawn together.
        string folder = h.IsHero ? $"{h.Id}_1" : $"{h.Id}";
        foreach (string side in new[] { "ally", "enemy" })
        {
            yield return Motions(h, $"StillUnitImages/{folder}/{side}", side == "enemy", ["pause"]);
            yield return Motions(h, $"UnitImages/{folder}/{side}", side == "enemy", [.. Puppet.Motions.Keys.Except(["pause"])]);
        }
    }

    static Work Motions(Hero h, string folder, bool mirrored, string[] motions) => new(h.Line, () =>
    {
        var puppet = new Puppet(h);
        return [.. motions.SelectMany(motion => Sheet(puppet, motion, mirrored))];
    }, [.. motions.SelectMany(motion => new[] { $"{folder}/{motion}_p0.png", $"{folder}/{motion}_p0.json" })]);

    /// <summary>The illustration cut into tiles; each face pattern holds only the tiles in which it differs.</summary>
    static byte[][] Diced(Hero h)
    {
        const int Side = 1024, Tile = 128, Cells = Side / Tile, Across = 8;
        var dices = new Dictionary<string, Dictionary<int, object>>();
        var tiles = new List<SKBitmap>();
        var start = new Dictionary<int, SKBitmap>();
        foreach (var (pattern, mood) in new[] { ("base", "normal"), ("normal", ""), ("joy", "joy"), ("anger", "anger"), ("sorrow", "sorrow"), ("lose", "lose"), ("close", "close"), ("half", "half"), ("special1", "surprise") })
        {
            var set = dices[pattern] = [];
            if (mood == "") continue; // the body already shows the normal face
            using var full = new SKBitmap(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul));
            using (var canvas = new SKCanvas(full))
            {
                canvas.Translate(162, 112);
                new Figure(h).Draw(canvas, mood);
            }
            for (int id = 0; id < Cells * Cells; id++)
            {
                int x = id % Cells * Tile, y = id / Cells * Tile;
                using var part = new SKBitmap();
                full.ExtractSubset(part, new SKRectI(x, y, x + Tile, y + Tile));
                var tile = part.Copy();
                var pixels = tile.GetPixelSpan();
                if (start.TryGetValue(id, out var same) ? pixels.SequenceEqual(same.GetPixelSpan()) : pixels.IndexOfAnyExcept((byte)0) < 0) { tile.Dispose(); continue; }
                if (pattern == "base") start[id] = tile;
                set[id] = new { u = tiles.Count % Across, v = tiles.Count / Across, x, y };
                tiles.Add(tile);
            }
        }
        using var atlas = Draw(Across * Tile, (tiles.Count + Across - 1) / Across * Tile, c =>
        {
            foreach (var (i, tile) in tiles.Index()) c.DrawBitmap(tile, i % Across * Tile, i / Across * Tile, SKSamplingOptions.Default, null);
        });
        tiles.ForEach(tile => tile.Dispose());
        return [atlas.Bytes(), JsonSerializer.SerializeToUtf8Bytes(new { info = new { size = Side, crop_size = Tile }, dices })];
    }

    /// <summary>One battle motion: every drawing stored once at half size. Sheets are square, because turned frames of others would be torn.</summary>
    static byte[][] Sheet(Puppet puppet, string motion, bool mirrored)
    {
        const float Scale = 0.5f;
        var (frames, hold, _) = Puppet.Motions[motion];
        var cells = new List<(SKImage Picture, SKRectI Bounds, int X, int Y)>();
        int side = 512, x = 1, y = 1, row = 0;
        for (int frame = 0; frame < frames; frame += hold)
        {
            var picture = Draw(Puppet.W, Puppet.H, c =>
            {
                if (mirrored) { c.Translate(Puppet.W, 0); c.Scale(-1, 1); }
                puppet.Draw(c, Puppet.At(motion, frame), Puppet.Mood(motion, frame));
            }, Scale);
            var bounds = Bounds(picture);
            if (x + bounds.Width + 1 > side) (x, y, row) = (1, y + row + 1, 0);
            cells.Add((picture, bounds, x, y));
            x += bounds.Width + 1;
            row = Math.Max(row, bounds.Height);
        }
        while (side < y + row + 1) side *= 2;
        using var sheet = Draw(side, side, c =>
        {
            foreach (var cell in cells) c.DrawImage(cell.Picture, cell.Bounds, SKRect.Create(cell.X, cell.Y, cell.Bounds.Width, cell.Bounds.Height), SKSamplingOptions.Default, null);
        });
        cells.ForEach(cell => cell.Picture.Dispose());
        static object Box(float x, float y, float w, float h) => new { x, y, w, h };
        var table = Enumerable.Range(0, frames).ToDictionary(frame => $"{motion}_{frame:D2}", frame =>
        {
            var (_, b, left, top) = cells[frame / hold];
            return new { f = Box(left, top, b.Width, b.Height), r = false, sss = Box(b.Left / Scale, b.Top / Scale, b.Width / Scale, b.Height / Scale), ss = new { w = Puppet.W, h = Puppet.H } };
        });
        return [sheet.Bytes(), JsonSerializer.SerializeToUtf8Bytes(new { fs = table, m = new { si = new { w = side, h = side } } })];
    }

    static SKRectI Bounds(SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        var bytes = pixels.GetPixelSpan();
        int left = picture.Width, top = picture.Height, right = 0, bottom = 0;
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++)
                if (bytes[(y * picture.Width + x) * 4 + 3] > 2)
                {
                    (left, right) = (Math.Min(left, x), Math.Max(right, x + 1));
                    (top, bottom) = (Math.Min(top, y), y + 1);
                }
        return right == 0 ? new(0, 0, 1, 1) : new(left, top, right, bottom);
    }
}
