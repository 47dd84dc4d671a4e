using System.Buffers;
using System.Numerics;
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
            string[] full = [$"CharactersFullDiced/{id}/out.png", $"CharactersFullDiced/{id}/out.json"], book = [$"CharactersCollectionDiced/{id}/out.png", $"CharactersCollectionDiced/{id}/out.json"];
            if (Towering.Contains(h.Id))
            {
                yield return new(h.Line, () => Diced(look, towers: true), full);
                yield return new(h.Line, () => Diced(look), book);
            }
            else yield return new(h.Line, () => { var files = Diced(look); return [.. files, .. files]; }, [.. full, .. book]);
            yield return PictureBook.Picture($"CharactersSpecial/{id}/Raw/chara_special", 1024, 320, c => Portrait.CutIn(c, look, 1024, 320, "anger"), h.Line);
            yield return PictureBook.Picture($"CharactersKo/{id}/Raw/chara_ko", 1024, 320, c => Portrait.CutIn(c, look, 1024, 320, "lose"), h.Line);
        }
        yield return PictureBook.Picture($"CharactersQuest/{h.Id}/Raw/chara_quest", 620, 480, c => { using var half = Portrait.Half(h, "joy"); Portrait.Bust(c, half, 620, 480); }, h.Line);

        foreach (int form in h.IsHero ? [1, 2, 3, 4, 5] : new[] { 0 })
        {
            string id = form == 0 ? $"{h.Id}" : $"{h.Id}_{form}";
            yield return Motions(h, form, "StillUnitImages/" + id, ["pause"]);
            yield return Motions(h, form, "UnitImages/" + id, [.. Puppet.Motions.Keys.Except(["pause"])]);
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
        foreach (var (code, frame) in Portrait.Frames.Index())
        {
            Icon($"Characters/chara_r2_s/Raw/{h.Id}_{code}_{rank}", frame);
            if (rank == 1) Icon($"Characters/chara_r_s/Raw/{h.Id}_{code}", frame);
        }
        if (rank == 1)
        {
            Bust($"Characters/chara_l/Raw/{h.Id}", 176, 246);
            Icon($"Characters/chara_s/Raw/{h.Id}", Portrait.Frame(h.Rarity));
            Icon($"Common/Images/icon/characters/{h.Id}", Portrait.Frame(h.Rarity));
        }
        return new(h.Line, () =>
        {
            using var half = Portrait.Half(look);
            return [.. cuts.Select(cut => { using var picture = Draw(cut.Width, cut.Height, c => cut.Draw(c, half)); return picture.Bytes(); })];
        }, [.. cuts.Select(cut => cut.Path + ".png")]);
    }

    /// <summary>All motions of a side lie in one bundle, and the sides only differ in where they look, so they are drawn together.</summary>
    static Work Motions(Hero h, int form, string folder, string[] motions) => new(h.Line, () =>
    {
        using var puppet = Puppet.Of(h.Promoted(form));
        // Nobody who waits for a battle should wait for one core alone.
        return Workshop.IsAwaited ? [.. motions.AsParallel().AsOrdered().SelectMany(motion => Sheets(puppet, motion))] : [.. motions.SelectMany(motion => Sheets(puppet, motion))];
    }, [.. motions.SelectMany(motion => new[] { "ally", "enemy" }.SelectMany(side => new[] { $"{folder}/{side}/{motion}_p0.png", $"{folder}/{side}/{motion}_p0.json" }))]);

    /// <summary>Wherever they stand alone or speak these are taller than the stage, which is why the client lets them stand lower.</summary>
    static readonly int[] Towering = [29000002, 30400000];

    /// <summary>The illustration cut into tiles; each face pattern holds only the tiles in which it differs.</summary>
    static byte[][] Diced(Hero h, bool towers = false)
    {
        // The light along an edge needs to see what lies around it.
        const int Across = 8, Head = 130, Edge = 16;
        // Nothing of the towering is ever seen beyond this part of their picture.
        var (side, area) = towers ? (2048, new SKRectI(384, 384, 1664, 1536)) : (1024, new SKRectI(0, 0, 1024, 1024));
        int columns = area.Width / Tile;
        var dices = new Dictionary<string, Dictionary<int, object>>();
        var tiles = new List<SKBitmap>();
        // Words and answers lie below the faces of all: the small are held up a little, the very tall stand lower.
        var eyes = Figure.Eyes(h);
        float lift = eyes.Y > 240 ? (eyes.Y - 240) * .85f : eyes.Y < 190 ? (eyes.Y - 190) * .5f : 0;
        using SKBitmap start = new(new SKImageInfo(area.Width, area.Height, SKColorType.Rgba8888, SKAlphaType.Premul)), full = new(start.Info);
        foreach (var (pattern, mood) in new[] { ("base", "normal"), ("normal", ""), ("joy", "joy"), ("anger", "anger"), ("sorrow", "sorrow"), ("lose", "lose"), ("close", "close"), ("half", "half"), ("special1", "surprise") })
        {
            var set = dices[pattern] = [];
            if (mood == "") continue; // the body already shows the normal face
            bool isStart = pattern == "base";
            var face = area;
            using (var canvas = new SKCanvas(isStart ? start : full))
            {
                canvas.Translate(-area.Left, -area.Top);
                if (towers) { canvas.Translate(side / 2, 660); canvas.Scale(1.2f); canvas.Translate(-350, -eyes.Y); }
                else canvas.Translate(162, 112 - lift);
                canvas.Clear(SKColors.Transparent);
                // Only the head shows a mood.
                if (!isStart && !Beast.Kinds.ContainsKey(h.Figure))
                {
                    face = SKRectI.Round(canvas.TotalMatrix.MapRect(SKRect.Create(eyes.X - Head, eyes.Y - Head, 2 * Head, 2 * Head)));
                    canvas.ClipRect(SKRect.Inflate(SKRect.Create(eyes.X - Head, eyes.Y - Head, 2 * Head, 2 * Head), Edge, Edge));
                }
                new Figure(h).Draw(canvas, mood);
            }
            if (face != area) Surround(full, face, start);
            for (int id = 0; id < columns * area.Height / Tile; id++)
            {
                int x = id % columns * Tile, y = id / columns * Tile;
                if (isStart ? IsEmpty(start, x, y) : IsSame(start, full, x, y)) continue;
                set[id] = new { u = tiles.Count % Across, v = tiles.Count / Across, x = x + area.Left, y = y + area.Top };
                tiles.Add(Cut(isStart ? start : full, x, y));
            }
        }
        using var atlas = Draw(Across * Tile, (tiles.Count + Across - 1) / Across * Tile, c =>
        {
            foreach (var (i, tile) in tiles.Index()) c.DrawBitmap(tile, i % Across * Tile, i / Across * Tile, SKSamplingOptions.Default, null);
        });
        tiles.ForEach(tile => tile.Dispose());
        return [atlas.Bytes(), JsonSerializer.SerializeToUtf8Bytes(new { info = new { size = side, crop_size = Tile }, dices })];
    }

    const int Tile = 128;

    static Span<byte> Row(SKBitmap picture, int x, int y) => picture.GetPixelSpan().Slice(y * picture.RowBytes + 4 * x, 4 * Tile);

    /// <summary>Around this part all is as on the other picture.</summary>
    static void Surround(SKBitmap picture, SKRectI part, SKBitmap other)
    {
        for (int y = 0; y < picture.Height; y++)
        {
            Span<byte> from = other.GetPixelSpan().Slice(y * other.RowBytes, other.RowBytes), to = picture.GetPixelSpan().Slice(y * picture.RowBytes, picture.RowBytes);
            if (y < part.Top || y >= part.Bottom) from.CopyTo(to);
            else
            {
                from[..(4 * part.Left)].CopyTo(to);
                from[(4 * part.Right)..].CopyTo(to[(4 * part.Right)..]);
            }
        }
    }

    static bool IsEmpty(SKBitmap picture, int x, int y)
    {
        for (int row = 0; row < Tile; row++) if (Row(picture, x, y + row).ContainsAnyExcept((byte)0)) return false;
        return true;
    }

    static bool IsSame(SKBitmap one, SKBitmap other, int x, int y)
    {
        for (int row = 0; row < Tile; row++) if (!Row(one, x, y + row).SequenceEqual(Row(other, x, y + row))) return false;
        return true;
    }

    static SKBitmap Cut(SKBitmap picture, int x, int y)
    {
        var tile = new SKBitmap(new SKImageInfo(Tile, Tile, picture.ColorType, picture.AlphaType));
        for (int row = 0; row < Tile; row++) Row(picture, x, y + row).CopyTo(Row(tile, 0, row));
        tile.SetImmutable();                                                                 // else it is copied to be drawn
        return tile;
    }

    const float MotionScale = 0.8f;

    /// <summary>One battle motion: every drawing stored once, as big as what is to be seen on it.</summary>
    static byte[][] Sheets(Puppet puppet, string motion)
    {
        var (frames, hold) = Puppet.Motions[motion];
        using var stage = SKSurface.Create(new SKImageInfo((int)(Puppet.W * MotionScale), (int)(Puppet.H * MotionScale), SKColorType.Rgba8888, SKAlphaType.Premul));
        stage.Canvas.Scale(MotionScale);
        int[] shown = [.. Enumerable.Range(0, frames).Select(frame => Puppet.Drawn(motion, frame / hold * hold))], drawn = [.. shown.Distinct()];
        var drawings = drawn.Select(frame =>
        {
            stage.Canvas.Clear(SKColors.Transparent);
            puppet.Draw(stage.Canvas, motion, frame);
            using var drawing = stage.Snapshot();
            var seen = drawing.Seen();
            return (Picture: Outlined(drawing, seen), Seen: seen);
        }).ToArray();
        int[] order = [.. shown.Select(frame => Array.IndexOf(drawn, frame))];
        byte[][] files = [.. Sheet(drawings, order, motion, false), .. Sheet(drawings, order, motion, true)];
        foreach (var (picture, _) in drawings) picture.Dispose();
        return files;
    }

    /// <summary>
    /// A dark edge all around keeps the figure apart from any ground: its own shape moved by one pixel to all four sides and by .7 to the corners.
    /// Reckoned by hand, since drawing it eight times takes as long as a fifth of the figure.
    /// </summary>
    static SKImage Outlined(SKImage drawing, SKRectI part)
    {
        int width = part.Width, stride = width + 2 + Vector<float>.Count;
        float[] free = ArrayPool<float>.Shared.Rent((part.Height + 2) * stride);
        free.AsSpan().Fill(1);
        using (var pixels = drawing.PeekPixels())
        {
            var bytes = pixels.GetPixelSpan();
            for (int y = Math.Max(0, part.Top); y < Math.Min(drawing.Height, part.Bottom); y++)
                for (int x = Math.Max(0, part.Left); x < Math.Min(drawing.Width, part.Right); x++)
                    free[(y - part.Top + 1) * stride + x - part.Left + 1] = 1 - bytes[(y * drawing.Width + x) * 4 + 3] / 255f;
        }
        using var edge = new SKBitmap(new SKImageInfo(width, part.Height, SKColorType.Alpha8, SKAlphaType.Premul));
        Span<float> row = stackalloc float[Vector<float>.Count];
        for (int y = 0; y < part.Height; y++)
            for (int x = 0; x < width; x += row.Length)
            {
                Vector<float> At(int right, int down) => new(free, (y + 1 + down) * stride + x + 1 + right);
                Vector<float> middle = At(0, 0), left = At(-1, 0), right = At(1, 0), above = At(0, -1), below = At(0, 1);
                Vector<float> Corner(Vector<float> corner, Vector<float> beside, Vector<float> over) => corner * .49f + (beside + over) * .21f + middle * .09f;
                var seen = left * right * above * below * Corner(At(-1, -1), left, above) * Corner(At(1, -1), right, above) * Corner(At(-1, 1), left, below) * Corner(At(1, 1), right, below);
                (Vector<float>.One - seen).CopyTo(row);
                var target = edge.GetPixelSpan()[(y * edge.RowBytes + x)..];
                for (int i = 0; i < Math.Min(row.Length, width - x); i++) target[i] = (byte)(row[i] * 255 + .5f);
            }
        ArrayPool<float>.Shared.Return(free);
        edge.SetImmutable();
        return Draw(width, part.Height, c =>
        {
            using var dark = new SKPaint { Color = Rgb("241430") };
            c.DrawBitmap(edge, 0, 0, SKSamplingOptions.Default, dark);
            c.DrawImage(drawing, -part.Left, -part.Top, SKSamplingOptions.Default, null);
        });
    }

    /// <summary>Sheets are square, because turned frames of others would be torn.</summary>
    static byte[][] Sheet((SKImage Picture, SKRectI Seen)[] drawings, int[] order, string motion, bool mirrored)
    {
        int side = 128;
        SKPointI[]? places;
        while ((places = Pack([.. drawings.Select(drawing => drawing.Seen)], side)) == null) side += side / 8;
        using var sheet = Draw(side, side, c =>
        {
            foreach (var ((picture, _), place) in drawings.Zip(places))
            {
                c.Save();
                c.Translate(place.X, place.Y);
                if (mirrored) c.Scale(-1, 1, picture.Width / 2f, 0);
                c.DrawImage(picture, 0, 0, SKSamplingOptions.Default, null);
                c.Restore();
            }
        });
        static object Box(float x, float y, float w, float h) => new { x, y, w, h };
        var table = order.Index().ToDictionary(frame => $"{motion}_{frame.Index:D2}", frame =>
        {
            var (b, place) = (drawings[frame.Item].Seen, places[frame.Item]);
            float left = mirrored ? (int)(Puppet.W * MotionScale) - b.Right : b.Left;
            return new { f = Box(place.X, place.Y, b.Width, b.Height), r = false, sss = Box(left / MotionScale, b.Top / MotionScale, b.Width / MotionScale, b.Height / MotionScale), ss = new { w = Puppet.W, h = Puppet.H } };
        });
        return [sheet.Bytes(), JsonSerializer.SerializeToUtf8Bytes(new { fs = table, m = new { si = new { w = side, h = side } } })];
    }

    /// <summary>Row by row with free pixels between; nothing when the sheet is too small.</summary>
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
}
