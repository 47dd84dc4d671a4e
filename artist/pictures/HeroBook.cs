using System.Text.Json;
namespace Artist.Pictures;

/// <summary>Every picture of one hero.</summary>
static class HeroBook
{
    public static IEnumerable<Work> Works(Hero h)
    {
        // The third job rank has pictures of its own.
        foreach (var (look, id, rank) in new[] { (h, $"{h.Id}", 1), (h.Promoted(4), $"{h.Id}_1", 3) })
        {
            yield return Portraits(h, look, id, rank);
            yield return new(h.Line, () => { var files = Diced(look); return [.. files, .. files]; },
                $"CharactersFullDiced/{id}/out.png", $"CharactersFullDiced/{id}/out.json", $"CharactersCollectionDiced/{id}/out.png", $"CharactersCollectionDiced/{id}/out.json");
            yield return PictureBook.Picture($"CharactersSpecial/{id}/Raw/chara_special", 1024, 320, c => Portrait.CutIn(c, look, 1024, 320, "anger"), h.Line);
            yield return PictureBook.Picture($"CharactersKo/{id}/Raw/chara_ko", 1024, 320, c => Portrait.CutIn(c, look, 1024, 320, "lose"), h.Line);
        }
        yield return PictureBook.Picture($"CharactersQuest/{h.Id}/Raw/chara_quest", 420, 480, c => { using var half = Portrait.Half(h, "joy"); Portrait.Bust(c, half, 420, 480); }, h.Line);

        // All motions of a side lie in one bundle, so they are drawn together.
        foreach (int form in h.IsHero ? [1, 2, 3, 4, 5] : new[] { 0 })
            foreach (string side in new[] { "ally", "enemy" })
            {
                string folder = form == 0 ? $"{h.Id}/{side}" : $"{h.Id}_{form}/{side}";
                yield return Motions(h, form, "StillUnitImages/" + folder, side == "enemy", ["pause"]);
                yield return Motions(h, form, "UnitImages/" + folder, side == "enemy", [.. Puppet.Motions.Keys.Except(["pause"])]);
            }
    }

    /// <summary>Icons and cards, all cut from one drawing. The rarity code in the name of a small icon decides its frame.</summary>
    static Work Portraits(Hero h, Hero look, string id, int rank)
    {
        var cuts = new List<(string Path, int Width, int Height, Action<SKCanvas, SKImage> Draw)>();
        void Bust(string path, int width, int height) => cuts.Add((path, width, height, (c, half) => Portrait.Bust(c, half, width, height)));
        void Icon(string path, int frame) => cuts.Add((path, 96, 96, (c, half) => Portrait.Icon(c, half, 96, frame)));

        Bust($"CharactersUp/{id}/Raw/chara_up", 420, 480);
        Bust($"Characters/chara_r3_m/Raw/{h.Id}_{rank}", 120, 120);
        Bust($"Characters/chara_r3_l/Raw/{h.Id}_{rank}", 176, 246);
        // The book asks for those who have no job.
        if (rank == 1 && !h.IsHero) Bust($"Characters/chara_r3_l/Raw/{h.Id}_0", 176, 246);
        foreach (var (code, frame) in new[] { 0, 2, 4, 5, 6 }.Index())
        {
            Icon($"Characters/chara_r2_s/Raw/{h.Id}_{code}_{rank}", frame);
            if (rank == 1) Icon($"Characters/chara_r_s/Raw/{h.Id}_{code}", frame);
        }
        if (rank == 1)
        {
            Bust($"Characters/chara_l/Raw/{h.Id}", 176, 246);
            Icon($"Characters/chara_s/Raw/{h.Id}", Math.Clamp(h.Rarity, 1, 5));
            Icon($"Common/Images/icon/characters/{h.Id}", Math.Clamp(h.Rarity, 1, 5));
        }
        return new(h.Line, () =>
        {
            using var half = Portrait.Half(look);
            return [.. cuts.Select(cut => { using var picture = Draw(cut.Width, cut.Height, c => cut.Draw(c, half)); return picture.Bytes(); })];
        }, [.. cuts.Select(cut => cut.Path + ".png")]);
    }

    static Work Motions(Hero h, int form, string folder, bool mirrored, string[] motions) => new(h.Line, () =>
    {
        var puppet = new Puppet(h.Promoted(form));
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
        var pictures = Enumerable.Range(0, (frames + hold - 1) / hold).Select(i => Draw(Puppet.W, Puppet.H, c =>
        {
            if (mirrored) { c.Translate(Puppet.W, 0); c.Scale(-1, 1); }
            puppet.Draw(c, Puppet.At(motion, i * hold), Puppet.Mood(motion, i * hold));
        }, Scale)).ToArray();
        var bounds = pictures.Select(Bounds).ToArray();
        int side = 128;
        SKPointI[]? places;
        while ((places = Pack(bounds, side)) == null) side *= 2;
        using var sheet = Draw(side, side, c =>
        {
            foreach (var (i, b) in bounds.Index()) c.DrawImage(pictures[i], b, SKRect.Create(places[i].X, places[i].Y, b.Width, b.Height), SKSamplingOptions.Default, null);
        });
        foreach (var picture in pictures) picture.Dispose();
        static object Box(float x, float y, float w, float h) => new { x, y, w, h };
        var table = Enumerable.Range(0, frames).ToDictionary(frame => $"{motion}_{frame:D2}", frame =>
        {
            var (b, place) = (bounds[frame / hold], places[frame / hold]);
            return new { f = Box(place.X, place.Y, b.Width, b.Height), r = false, sss = Box(b.Left / Scale, b.Top / Scale, b.Width / Scale, b.Height / Scale), ss = new { w = Puppet.W, h = Puppet.H } };
        });
        return [sheet.Bytes(), JsonSerializer.SerializeToUtf8Bytes(new { fs = table, m = new { si = new { w = side, h = side } } })];
    }

    /// <summary>Row by row with a free pixel between; nothing when the sheet is too small.</summary>
    static SKPointI[]? Pack(SKRectI[] boxes, int side)
    {
        var places = new SKPointI[boxes.Length];
        int x = 1, y = 1, row = 0;
        foreach (var (i, box) in boxes.Index())
        {
            if (x + box.Width + 1 > side) (x, y, row) = (1, y + row + 1, 0);
            if (x + box.Width + 1 > side || y + box.Height + 1 > side) return null;
            places[i] = new(x, y);
            x += box.Width + 1;
            row = Math.Max(row, box.Height);
        }
        return places;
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
