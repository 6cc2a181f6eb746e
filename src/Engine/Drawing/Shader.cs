using System.Text;
using Silk.NET.OpenGL;
using static Tamberlow.Engine.Graphics;

namespace Tamberlow.Engine;

/// <summary>The one program that draws everything.</summary>
sealed class Shader
{
    public const int MostPages = 16, MostClips = 30;

    /// <summary>So many of them are for pictures, the others for letters.</summary>
    public const int PicturePages = 14;

    const string VertexCode = """
        #version 330
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 texel;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec3 look;
        layout(location = 4) in vec4 blend;
        layout(location = 5) in vec2 places;
        uniform vec2 screen;
        uniform vec2 pageSizes[16];
        uniform vec4 clips[60];
        out vec2 uv;
        out vec2 point;
        flat out vec4 tint;
        flat out vec4 target;
        flat out vec3 tone;
        flat out vec4 area;
        flat out vec3 fade;
        flat out int page;
        void main()
        {
            page = int(places.x);
            area = clips[int(places.y) * 2];
            fade = clips[int(places.y) * 2 + 1].xyz;
            uv = texel / pageSizes[page];
            point = position;
            tint = color;
            tone = look;
            target = blend;
            gl_Position = vec4(position / screen * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    /// <summary>
    /// The point is not asked of the driver: some count their lines from above where a picture is kept for the next one. Textures
    /// carry premultiplied alpha. A little sharper than the card would choose is what small pictures need.
    /// </summary>
    const string FragmentCode = """
        #version 330
        EXTENSION
        const float Sharper = -0.6;
        in vec2 uv;
        in vec2 point;
        flat in vec4 tint;
        flat in vec4 target;
        flat in vec3 tone;
        flat in vec4 area;
        flat in vec3 fade;
        flat in int page;
        uniform sampler2D pages[16];
        out vec4 result;
        vec4 read()
        {
        READ
        }
        void main()
        {
            vec4 picture = read();
            vec3 color = picture.rgb * tint.rgb;
            color = mix(color, vec3(dot(color, vec3(0.299, 0.587, 0.114))), tone.x);
            color = clamp(color + tone.y * picture.a, 0.0, picture.a);
            color = mix(color, target.rgb * picture.a, target.a);
            vec4 edge = clamp(vec4(point - area.xy, area.zw - point) * fade.xyxy + fade.z, 0.0, 1.0);
            float share = tint.a * min(edge.x, edge.z) * min(edge.y, edge.w);
            result = vec4(color, picture.a * (1.0 - tone.z)) * share;
        }
        """;

    readonly uint _id;
    readonly int _screen, _pageSizes, _clips;

    public Shader()
    {
        _id = Load(VertexCode, FragmentCode
            .Replace("EXTENSION", GraphicsCard.IsSoftware ? "#extension GL_ARB_gpu_shader5 : require" : "", StringComparison.Ordinal)
            .Replace("READ", GraphicsCard.IsSoftware ? "return texture(pages[page], uv, Sharper);" : Choice(), StringComparison.Ordinal));
        _screen = Gl.GetUniformLocation(_id, "screen");
        _pageSizes = Gl.GetUniformLocation(_id, "pageSizes");
        _clips = Gl.GetUniformLocation(_id, "clips");
        Gl.UseProgram(_id);
        Gl.Uniform1(Gl.GetUniformLocation(_id, "pages"), [.. Enumerable.Range(0, MostPages)]);
    }

    /// <summary>
    /// Cards may only choose a texture by constant numbers. The processor would read all of them so, but can pick the
    /// right one at once.
    /// </summary>
    static string Choice()
    {
        var choice = new StringBuilder("switch (page)\n{\n");
        for (var page = 0; page < MostPages; page++)
            choice.Append("case ").Append(page).Append(": return texture(pages[").Append(page).Append("], uv, Sharper);\n");
        return choice.Append("}\nreturn vec4(0.0);").ToString();
    }

    public void Use(int width, int height)
    {
        Gl.UseProgram(_id);
        Gl.Uniform2(_screen, (float)width, height);
    }

    /// <param name="pageSizes">Two numbers a page.</param>
    /// <param name="clips">Eight numbers an area: its corners, then how steeply it fades at its edges.</param>
    /// <param name="clipCount">The number of areas.</param>
    public void Set(float[] pageSizes, float[] clips, int clipCount)
    {
        Gl.Uniform2(_pageSizes, pageSizes);
        Gl.Uniform4(_clips, clips.AsSpan(0, clipCount * 8));
    }

    /// <summary>Makes a program for the card.</summary>
    public static uint Load(string vertexCode, string fragmentCode)
    {
        var program = Gl.CreateProgram();
        ReadOnlySpan<uint> parts = [Compile(ShaderType.VertexShader, vertexCode), Compile(ShaderType.FragmentShader, fragmentCode)];
        foreach (var part in parts)
            Gl.AttachShader(program, part);
        Gl.LinkProgram(program);
        if (Gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            Log.Error(
                $"The graphics driver cannot draw the game: {Gl.GetShaderInfoLog(parts[0])} {Gl.GetShaderInfoLog(parts[1])} {Gl.GetProgramInfoLog(program)}");
        return program;
    }

    static uint Compile(ShaderType type, string code)
    {
        var shader = Gl.CreateShader(type);
        Gl.ShaderSource(shader, code);
        Gl.CompileShader(shader);
        return shader;
    }
}
